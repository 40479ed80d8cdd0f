/*
 * Loads vector animations, either the app's own or from a web address, and hands out each document
 * together with the component that plays it. Finished loads stay in a map for the whole module,
 * under a key made from the source. `loadedAnimation` reads that map without waiting, which lets
 * `VectorAnimation` draw on its first render; `loadAnimation` fills it.
 */
import type { AnimationAsset } from '#/platform/pictures/VectorPlayer';

/** The app's own animations; scripts/animations draws them. Each is fetched when it is first played. */
const assets = {
  // The paths are written out in full because the bundler finds the files by the literal text; the
  // function around each import delays it until it is called.
  AutoplayToggleAnimation: () => import('#/assets/animations/AutoplayToggleAnimation.json'),
  CallButtonAnimation: () => import('#/assets/animations/CallButtonAnimation.json'),
  Christmas2025TagAnimation: () => import('#/assets/animations/Christmas2025TagAnimation.json'),
  EggHuntCelebrationAnimation: () => import('#/assets/animations/EggHuntCelebrationAnimation.json'),
  EggResultAnimation: () => import('#/assets/animations/EggResultAnimation.json'),
  EggSmashAppearAnimation: () => import('#/assets/animations/EggSmashAppearAnimation.json'),
  EggSmashProcessAnimation: () => import('#/assets/animations/EggSmashProcessAnimation.json'),
  GemResultAnimation: () => import('#/assets/animations/GemResultAnimation.json'),
  Halloween2025TagAnimation: () => import('#/assets/animations/Halloween2025TagAnimation.json'),
  InputToggleAnimation: () => import('#/assets/animations/InputToggleAnimation.json'),
  LevelLockAnimation: () => import('#/assets/animations/LevelLockAnimation.json'),
  LikeBurstAnimation: () => import('#/assets/animations/LikeBurstAnimation.json'),
  LiveStudioAnimation: () => import('#/assets/animations/LiveStudioAnimation.json'),
  MediaImageLoadingAnimation: () => import('#/assets/animations/MediaImageLoadingAnimation.json'),
  MysteryCardAnimation: () => import('#/assets/animations/MysteryCardAnimation.json'),
  MysteryMaskAnimation: () => import('#/assets/animations/MysteryMaskAnimation.json'),
  PolaroidMaskAnimation: () => import('#/assets/animations/PolaroidMaskAnimation.json'),
  RewardClaimAnimation: () => import('#/assets/animations/RewardClaimAnimation.json'),
  SmallLevelUpAnimation: () => import('#/assets/animations/SmallLevelUpAnimation.json'),
  TapRippleAnimation: () => import('#/assets/animations/TapRippleAnimation.json'),
  UpgradeCrystalBall2Animation: () => import('#/assets/animations/UpgradeCrystalBall2Animation.json'),
  UpgradeCrystalBall3Animation: () => import('#/assets/animations/UpgradeCrystalBall3Animation.json'),
  UpgradeCrystalBall4Animation: () => import('#/assets/animations/UpgradeCrystalBall4Animation.json'),
  UpgradeCrystalBall5Animation: () => import('#/assets/animations/UpgradeCrystalBall5Animation.json'),
  UpgradeLightRaysAnimation: () => import('#/assets/animations/UpgradeLightRaysAnimation.json'),
  ValentineOpeningSceneAnimation: () => import('#/assets/animations/ValentineOpeningSceneAnimation.json'),
  Valentines2026TagAnimation: () => import('#/assets/animations/Valentines2026TagAnimation.json'),
};

export type AnimationName = keyof typeof assets;

/**
 * `Object.keys` is typed as plain strings, hence the cast.
 */
export const animationNames = Object.keys(assets) as AnimationName[];

/** One of the app's own, or a document at a web address. */
export type AnimationSource = AnimationName | { uri: string };

export interface LoadedAnimation {
  Player: typeof import('#/platform/pictures/VectorPlayer').VectorPlayer;
  document: AnimationAsset;
}

/**
 * Holds only loads that succeeded, so a failed one is tried again at the next call. Nothing
 * removes an entry.
 */
const loaded = new Map<string, LoadedAnimation>();

/**
 * Two `{ uri }` objects with the same address share one key. `VectorAnimation` also uses it as its
 * React `key`, so another source mounts a new component with fresh state.
 */
export const animationKey = (source: AnimationSource): string =>
  typeof source === 'string' ? source : source.uri;

export const loadedAnimation = (source: AnimationSource): LoadedAnimation | undefined =>
  loaded.get(animationKey(source));

async function fetchDocument(source: AnimationSource): Promise<AnimationAsset> {
  // The content of an imported JSON file is the module's default export.
  if (typeof source === 'string') return (await assets[source]()).default;
  const response = await fetch(source.uri);
  // `fetch` rejects only when no answer arrives; a 404 resolves like any other and has to be
  // turned into an error here.
  if (!response.ok) throw new Error(`${source.uri} answered ${response.status}`);
  const document = await response.json();
  // Valid JSON may still be something else, such as `{ message: 'Hello' }`. Only the `layers`
  // array itself is looked for, not what it holds: `[null]` passes.
  if (!Array.isArray(document?.layers)) throw new Error(`${source.uri} is no animation`);
  return document;
}

/** Also for screens whose animation must start at once when it is asked for. */
export async function loadAnimation(source: AnimationSource): Promise<LoadedAnimation> {
  const known = loadedAnimation(source);
  if (known) return known;
  // Player and document load side by side. If either fails the whole call rejects, and nothing is
  // stored.
  const [{ VectorPlayer: Player }, document] = await Promise.all([
    import('#/platform/pictures/VectorPlayer'),
    fetchDocument(source),
  ]);
  const animation = { Player, document };
  // Stored before the promise resolves, so whoever has awaited this call can show the animation
  // and find it on the first render.
  loaded.set(animationKey(source), animation);
  return animation;
}
