import type { ImageSourcePropType } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';

interface Look {
  color: string;
  image: ImageSourcePropType;
}

const first: Look = { color: '#71E2D6', image: require('#/assets/images/levels/1.png') };

/** The stages of a relationship. */
const looks: Partial<Record<number, Look>> = {
  1: first,
  2: { color: '#72C761', image: require('#/assets/images/levels/2.png') },
  3: { color: '#DDCD6B', image: require('#/assets/images/levels/3.png') },
  4: { color: '#FF80D0', image: require('#/assets/images/levels/4.png') },
  5: { color: '#F35757', image: require('#/assets/images/levels/5.png') },
};

const lookOf = (stage?: number): Look => looks[stage ?? 1] ?? first;

export const getLevelColor = (stage?: number): string => lookOf(stage).color;

export const getLevelImage = (stage?: number): ImageSourcePropType => lookOf(stage).image;

/** Of what can be done or has been reached, on all of the relationship's screens. */
export const relationshipAccent = '#F3A231';

/** From the first stage to the fifth. */
export const stageNames = [
  i18nKey('Alone'),
  i18nKey('Curious'),
  i18nKey('Drawn'),
  i18nKey('Entangled'),
  i18nKey('Fated'),
];
