import { authPost } from '#/net/authClient';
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

export const getDraftList = (page: { limit: number; offset: number }) =>
  authPost<{ drafts?: DraftRecord[]; total?: number }>('/draft/list', page);

export const getDraft = (draft: { draft_id: string }) => authPost<DraftRecord>('/draft/get', draft);

export const deleteDraft = (draft: { draft_id: string }) => authPost('/draft/delete', draft);

/** An empty id makes a new draft. */
export const saveDraft = (draft: {
  draft_id: string;
  title: string;
  description: string;
  payload_json: CharacterDraftPayload;
}) => authPost('/draft/save', draft);
