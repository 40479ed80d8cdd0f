import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import { requireData } from '#/net/requireData';
import { deleteOnce } from '#/net/sendOnce';
import type { CharacterDraftPayload } from './draftPayload';

export interface DraftRecord {
  draft_id: string;
  title?: string;
  description?: string;
  /** Seconds since 1970. */
  updated_at?: number;
  /** JSON, or the object itself. */
  payload_json?: unknown;
}

/** One page: nobody can have more. */
export async function getDraftList() {
  const page = { limit: 20, offset: 0 };
  const answer = await authRead<{ drafts?: DraftRecord[]; total?: number }>('/draft/list', page);
  const { drafts, total } = requireData(answer, 'No drafts');
  return { drafts: recordsOf(drafts, 'draft_id'), total: total ?? 0 };
}

export const getDraft = (draft: { draft_id: string }) => authRead<DraftRecord>('/draft/get', draft);

export const deleteDraft = (draft: { draft_id: string }) =>
  deleteOnce(`draft ${draft.draft_id}`, () => authPost('/draft/delete', draft));

/** An empty id makes a new draft. */
export const saveDraft = async (draft: {
  draft_id: string;
  title: string;
  description: string;
  payload_json: CharacterDraftPayload;
}): Promise<Partial<DraftRecord>> => (await authPost('/draft/save', draft)) ?? {};
