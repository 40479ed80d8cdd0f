import './samples';
import type { Endpoints } from '../endpoint';
import { keptEndpoints } from './keptEndpoints';
import { peopleEndpoints } from './peopleEndpoints';
import { worksEndpoints } from './worksEndpoints';

export const profileEndpoints: Endpoints = { ...keptEndpoints, ...peopleEndpoints, ...worksEndpoints };
