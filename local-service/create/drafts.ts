import { perUser, type ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { newId } from './keep';

const MOST_DRAFTS = 10;

/** Stands in a sample draft for the service's address, which is not known at the start. */
export const ORIGIN = '{origin}';

interface Draft {
  draft_id: string;
  title: string;
  description: string;
  updated_at: number;
  payload_json: string;
}

/** The newest first. */
const draftsOf = perUser((): Draft[] => []);

export function addDraft(user: ServiceUser, title: string, description: string, payload: unknown): string {
  const drafts = draftsOf(user);
  if (drafts.length >= MOST_DRAFTS) throw invalid(`You can keep up to ${MOST_DRAFTS} drafts`);
  const draft_id = newId();
  const payload_json = typeof payload === 'string' ? payload : JSON.stringify(payload);
  drafts.unshift({ draft_id, title, description, updated_at: nowInSeconds(), payload_json });
  return draft_id;
}

function ownDraft(user: ServiceUser, id: unknown): Draft {
  const draft = draftsOf(user).find(({ draft_id }) => draft_id === id);
  if (!draft) throw invalid('Draft does not exist');
  return draft;
}

export const draftEndpoints: Endpoints = {
  '/draft/list': forUser(({ body: { offset = 0, limit = 20 }, user }) => ({
    drafts: draftsOf(user)
      .slice(offset, offset + limit)
      .map(({ payload_json: _, ...draft }) => draft),
    total: draftsOf(user).length,
  })),
  '/draft/get': forUser(({ body, user, origin }) => {
    const draft = ownDraft(user, body.draft_id);
    return { ...draft, payload_json: draft.payload_json.replaceAll(`${ORIGIN}/media/`, `${origin}/media/`) };
  }),
  '/draft/save': forUser(({ body, user }) => {
    if (body.draft_id || !body.payload_json) throw invalid('Invalid draft');
    return {
      draft_id: addDraft(user, String(body.title ?? ''), String(body.description ?? ''), body.payload_json),
    };
  }),
  '/draft/delete': forUser(({ body, user }) => {
    draftsOf(user).splice(draftsOf(user).indexOf(ownDraft(user, body.draft_id)), 1);
    return { draft_id: body.draft_id };
  }),
};
