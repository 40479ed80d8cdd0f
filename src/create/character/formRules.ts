import { ReviewStage } from '#/create/ReviewStage';
import { CharacterType, ContentType } from '#/create/stores/characterFields';
import type { CreateState } from '#/create/stores/useCreateStore';

export const isMulti = (form: CreateState): boolean => form.character_type === CharacterType.Multi;

export const isHtml = (form: CreateState): boolean => form.contentType === ContentType.Html;

/** A public character may show only those whom everybody can see. */
export const hasPrivateCast = (form: CreateState): boolean =>
  isMulti(form) &&
  form.isPublic === 'true' &&
  form.id_list.some(({ is_public, review_stage }) => is_public !== true || review_stage !== ReviewStage.Pass);

export const hasLimitlessCast = (form: CreateState): boolean =>
  isMulti(form) && form.id_list.some(({ nsfw }) => nsfw);

export const needsRichContent = (form: CreateState): boolean => form.lacksRichContent && isHtml(form);

export const needsCast = (form: CreateState): boolean => form.lacksCast && isMulti(form);

/** As far as the store can tell; the long texts are asked where they are typed. */
export const isReadyToSave = (form: CreateState): boolean =>
  !!(form.image && form.name && form.gender && form.isPublic) &&
  !(form.is_plot_file_uploading || hasPrivateCast(form) || needsRichContent(form) || needsCast(form));
