import './eventPages';
import { type Endpoints, forAnyone, forUser } from '../endpoint';
import { activitiesAt } from './activities';
import { easterEndpoints } from './easter';
import { splashAt } from './splash';

export const campaignEndpoints: Endpoints = {
  '/activity/list_multilang': forUser(({ origin }) => ({ list: activitiesAt(origin) })),
  '/splash-pv/current': forAnyone(({ body, origin }) => ({
    config: body.scene === 'may_ball' ? splashAt(origin) : null,
  })),
  ...easterEndpoints,
};
