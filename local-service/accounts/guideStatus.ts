import { type Endpoints, forUser, invalid } from '../endpoint';
import { perUser } from './users';

/** The first-time guides that a user has seen, under names that the app gives. */
const guidesOf = perUser(() => new Map<string, unknown>());

export const guideStatusEndpoints: Endpoints = {
  '/user/guide_status': forUser(({ body, user }) => {
    const entries = [...guidesOf(user)];
    return Object.fromEntries(
      Array.isArray(body.keys) ? entries.filter(([name]) => body.keys.includes(name)) : entries,
    );
  }),
  '/user/guide_status/update': forUser(({ body, user }) => {
    if (typeof body.guide_status !== 'object' || !body.guide_status) throw invalid('Invalid guide status');
    for (const [name, value] of Object.entries(body.guide_status)) guidesOf(user).set(name, value);
    return null;
  }),
};
