import type { Endpoints } from '../endpoint';
import { generationEndpoints } from './generation';
import { reelEndpoints } from './reels';
import { sharingEndpoints } from './sharing';

/** Pictures and videos that are made in a chat, and their way out of it. */
export const chatMediaEndpoints: Endpoints = {
  ...generationEndpoints,
  ...reelEndpoints,
  ...sharingEndpoints,
};
