/** Where a tap on a banner leads. */
import type { ActivityInfo } from '#/campaigns/activityApi';
import { normalizeMayBallLandingUrl } from '#/campaigns/web/mayBallLinks';
import { textsOf } from '#/lib/shapes';
import {
  buildHomeActivityBannerCardViewModel,
  getTrimmedString,
  getTrimmedStringArray,
  getV2LandingImageUrls,
  hasHomeActivityV2Banner,
} from './readActivity';

/**
 * An activity counts as the ball when its trimmed, lower-cased id equals one of these whole
 * strings: " May_Ball " matches, "may_ball_2" does not. An entry with a capital letter could not
 * match.
 */
const MAY_BALL_IDS = [
  'may_ball',
  'mayball',
  'may ball',
  'may-ball',
  'one_last_dance',
  'one last dance',
  'one-last-dance',
];

/**
 * 'none' means that the activity names no target, while 'invalid' means that it names one that is
 * neither a web address nor a path.
 */
type TargetType = 'none' | 'external' | 'internal' | 'invalid';

export interface ActivityJumpResolution {
  resolvedUrl: string | null;
  targetType: TargetType;
  /** What the target was before it was completed. */
  resolvedUrlKind: TargetType | `dynamic_activity_external_${'legacy' | 'v2'}`;
  /** It leads to the page that is drawn from its parameters. */
  isDynamicActivity: boolean;
}

function typeOf(address: string): TargetType {
  if (/^https?:\/\//.test(address)) return 'external';
  return address.startsWith('/') ? 'internal' : 'invalid';
}

/**
 * Splits by pattern because a target may be a bare path, which `new URL` rejects without a base.
 * "/a?x=1#b?c" gives "/a", "x=1" and "b?c": a question mark behind the hash belongs to the
 * fragment.
 */
function splitUrl(address: string) {
  const [, path = '', query = '', fragment = ''] =
    /^([^?#]*)(?:\?([^#]*))?(?:#([\s\S]*))?$/.exec(address) ?? [];
  return { path, query, fragment };
}

type Parameters = Record<string, string | undefined>;

function withParameters(address: string, parameters: Parameters): string {
  const { path, query, fragment } = splitUrl(address);
  const search = new URLSearchParams(query);
  for (const [name, value] of Object.entries(parameters)) {
    // An undefined value leaves what the address already carries, while a defined one replaces it:
    // "?lang=en" with lang "pt" becomes "?lang=pt".
    if (value !== undefined) search.set(name, value);
  }
  // The fragment goes back behind the query, since parameters written after a hash would become
  // part of the fragment.
  return `${path}?${search}${fragment && `#${fragment}`}`;
}

/** What the older form gives an event's page. */
export const getLegacyPage = ({ info, float_button }: ActivityInfo) => ({
  urls: getTrimmedStringArray(info?.background_url_list?.[0]?.urls),
  buttonBg: getTrimmedString(float_button?.background_url_list?.[0]?.url),
  buttonLink: getTrimmedString(float_button?.app_jump_url),
});

function legacyParameters(activity: ActivityInfo, language: string): Parameters {
  const { buttonBg, buttonLink } = getLegacyPage(activity);
  const sent = activity.info?.background_url_list?.[0]?.urls;
  // A list that was sent but holds no usable text gives an empty string, which still overwrites
  // `urls` in the address. A missing or empty list gives undefined and leaves it alone.
  const urls = Array.isArray(sent) && sent.length > 0 ? textsOf(sent).filter(Boolean).join(',') : undefined;
  return { urls, buttonBg, buttonLink, lang: getTrimmedString(language) };
}

function v2Parameters(activity: ActivityInfo, language: string): Parameters {
  const { urls, buttonBg, buttonLink } = getLegacyPage(activity);
  const { title, subtitle, backgroundUrl } = buildHomeActivityBannerCardViewModel(activity, language);
  // Blank texts become undefined here, so they don't wipe out parameters of the address. The
  // pictures of the landing page win over the older list as a whole; the two are not mixed.
  return {
    schema_version: String(activity.options?.schema_version ?? '') || undefined,
    activityId: getTrimmedString(activity.activity_id),
    lang: getTrimmedString(language),
    title,
    subtitle: subtitle || undefined,
    heroImage: backgroundUrl || undefined,
    ctaText: getTrimmedString(activity.float_button?.description),
    buttonBg,
    buttonLink,
    urls: getV2LandingImageUrls(activity).join(',') || urls.join(',') || undefined,
  };
}

export function resolveActivityAppJump(activity: ActivityInfo, language: string): ActivityJumpResolution {
  const isV2 = hasHomeActivityV2Banner(activity);
  // For an activity of the older kind the first argument is `false`, which `getTrimmedString`
  // turns into undefined, so the older banner's link is used. A newer banner without a link of its
  // own falls back to it too.
  const target =
    getTrimmedString(isV2 && activity.options?.v2?.banner?.button?.jump_target?.app_jump_url) ??
    getTrimmedString(activity.banner?.app_jump_url);
  if (!target)
    return { resolvedUrl: null, targetType: 'none', resolvedUrlKind: 'none', isDynamicActivity: false };

  const isDynamicActivity = splitUrl(target).path.endsWith('/dynamic-activity');
  // The kind is judged from the target as written, the type from the finished address, so the two
  // can differ once the ball's link has been normalized.
  const resolved = (
    resolvedUrl: string,
    resolvedUrlKind: ActivityJumpResolution['resolvedUrlKind'] = typeOf(target),
  ) => ({ resolvedUrl, targetType: typeOf(resolvedUrl), resolvedUrlKind, isDynamicActivity });

  if (!isDynamicActivity) {
    const isBall = MAY_BALL_IDS.includes(getTrimmedString(activity.activity_id)?.toLowerCase() ?? '');
    return resolved(isBall ? normalizeMayBallLandingUrl(target) : target);
  }
  // A page inside the app gets no campaign texts or pictures in its address, just the flag. The
  // flag doesn't change the start of the address, so an invalid target stays invalid.
  if (typeOf(target) !== 'external') return resolved(withParameters(target, { hideBack: '1' }));
  const parameters = (isV2 ? v2Parameters : legacyParameters)(activity, language);
  return resolved(
    withParameters(target, { ...parameters, hideBack: '1' }),
    `dynamic_activity_external_${isV2 ? 'v2' : 'legacy'}`,
  );
}

/** Keeps caches out. It goes at the very end, behind a fragment too. */
export const appendTimestampParam = (address: string): string =>
  `${address}${address.includes('?') ? '&' : '?'}t=${Date.now()}`;
