import type { ImageSourcePropType } from 'react-native';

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
