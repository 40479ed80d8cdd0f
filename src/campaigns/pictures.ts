import type { ImageRequireSource } from 'react-native';

export const pictures = {
  'egg-1': require('#/assets/images/seasons/egg1.png'),
  'egg-2': require('#/assets/images/seasons/egg2.png'),
  'egg-3': require('#/assets/images/seasons/egg3.png'),
  'egg-4': require('#/assets/images/seasons/egg4.png'),
  'egg-5': require('#/assets/images/seasons/egg5.png'),
  goldenEgg: require('#/assets/images/seasons/goldenEgg.png'),
  luckyEgg: require('#/assets/images/seasons/luckyEgg.png'),
  easterTitle: require('#/assets/images/seasons/easterTitle.png'),
  nest: require('#/assets/images/seasons/nest.png'),
  arrow: require('#/assets/images/seasons/arrow.png'),
  rose: require('#/assets/images/seasons/rose.png'),
  polaroid: require('#/assets/images/seasons/polaroid.png'),
  flower: require('#/assets/images/seasons/flower.png'),
  chestFlower: require('#/assets/images/seasons/chestFlower.png'),
  wristFlower: require('#/assets/images/seasons/wristFlower.png'),
} satisfies Record<string, ImageRequireSource>;

/** What one brings a partner to the ball. */
export function getFlowerIconSource(gender?: string): ImageRequireSource {
  if (gender === 'male') return pictures.chestFlower;
  return gender === 'female' ? pictures.wristFlower : pictures.flower;
}
