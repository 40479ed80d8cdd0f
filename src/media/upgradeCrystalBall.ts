import type { AnimationName } from './loadAnimation';

const balls: Partial<Record<number, AnimationName>> = {
  2: 'UpgradeCrystalBall2Animation',
  3: 'UpgradeCrystalBall3Animation',
  4: 'UpgradeCrystalBall4Animation',
  5: 'UpgradeCrystalBall5Animation',
};

/** The crystal ball of the relationship stage just reached; the first stage has none. */
export const upgradeCrystalBall = (stage: number): AnimationName | undefined => balls[stage];
