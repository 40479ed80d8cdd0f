import type { Endpoints } from '../endpoint';
import { accountEndpoints } from './account';

/** Everything that the service answers, one file for each area. */
export const endpoints: Endpoints = {
  ...accountEndpoints,
};
