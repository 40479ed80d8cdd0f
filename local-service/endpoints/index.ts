import type { Endpoints } from '../endpoint';
import { accountEndpoints } from './account';
import { catalogueEndpoints } from './catalogue';

/** Everything that the service answers, one file for each area. */
export const endpoints: Endpoints = {
  ...accountEndpoints,
  ...catalogueEndpoints,
};
