import { SHORTEST_OPENING } from '#/create/pieces/TextField';
import { ReviewStage } from '#/create/ReviewStage';
import type { CreateState } from '#/create/stores/useCreateStore';
import { isInHtml, isMulti } from '#/net/characterKinds';

export const isHtml = (form: CreateState): boolean => isInHtml(form.contentType);

/** A public character may show only those whom everybody can see. */
export const hasPrivateCast = (form: CreateState): boolean =>
  isMulti(form.character_type) &&
  form.isPublic === 'true' &&
  form.id_list.some(({ is_public, review_stage }) => is_public !== true || review_stage !== ReviewStage.Pass);

export const hasLimitlessCast = (form: CreateState): boolean =>
  isMulti(form.character_type) && form.id_list.some(({ nsfw }) => nsfw);

export const isReadyToSave = (form: CreateState): boolean =>
  !!(form.image && form.name && form.gender && form.isPublic && form.tagline) &&
  form.greeting.length >= SHORTEST_OPENING &&
  !(form.is_plot_file_uploading || hasPrivateCast(form));
