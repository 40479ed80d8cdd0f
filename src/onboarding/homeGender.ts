import type { HomeGender } from '#/net/appConstants';

type HomeGenderFilter = Exclude<keyof typeof HomeGender, 'NonBinary'>;

/** The home feed shows the characters that somebody is into. */
export function homeGenderFromOrientation(orientation: string): HomeGenderFilter {
  if (orientation === 'male') return 'Male';
  return orientation === 'female' ? 'Female' : 'All';
}

/** What the home feed begins with for somebody who was not asked. */
export const homeGenderFromUserGender = (gender: string): HomeGenderFilter =>
  homeGenderFromOrientation(orientationFromUserGender(gender));

export function orientationFromUserGender(gender: string): 'male' | 'female' | 'all' {
  if (gender === 'male') return 'female';
  return gender === 'female' ? 'male' : 'all';
}
