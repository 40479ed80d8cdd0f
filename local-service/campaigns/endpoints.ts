import './eventPages';
import { type Endpoints, forAnyone, forUser } from '../endpoint';
import { activitiesAt } from './activities';
import { easterEndpoints } from './easter';
import { takesPart } from './seasons';
import { splashAt } from './splash';

export const campaignEndpoints: Endpoints = {
  '/activity/list_multilang': forUser(({ user, origin }) => ({
    list: takesPart(user) ? activitiesAt(origin) : [],
  })),
  '/splash-pv/current': forAnyone(({ body, origin }) => ({
    config: body.scene === 'may_ball' ? splashAt(origin) : null,
  })),
  ...easterEndpoints,
};
