import type { CharacterDraft, StoryBody } from '#/create/types';
import type { ServiceUser } from '../accounts/users';
import { findCharacter } from '../catalogue/catalogue';
import { type MadeCharacter, type MadeStory, madeCharacters, madeStories, PASSED } from '../catalogue/made';
import { tags } from '../catalogue/tags';
import type { Made } from '../catalogue/types';
import { now, nowInSeconds } from '../clock';
import { isForbidden } from '../isForbidden';
import { settings } from '../settings';
import { noteDeed } from '../wallet/deeds';
import { linesFrom } from './linesFrom';

/** Keeps what a form has sent, once it has been checked. */

const REVIEW_MS = 6000;

let lastId = 50_000;
export const newId = (): string => String(++lastId);

const tagNames = (ids: string[]) => ids.map((id) => tags.find((tag) => tag.id === id)!.name);

function toMade<Fields>(fields: Fields, color: string, before?: Made<Fields>): Made<Fields> {
  const isBanned = isForbidden(JSON.stringify(fields).replaceAll('\\n', ' '));
  return {
    fields,
    color,
    createdAt: before?.createdAt ?? nowInSeconds(),
    reviewedAt: isBanned ? 0 : now() + REVIEW_MS / settings.pace,
    verdict: isBanned ? { review_stage: 'failed', minor_review_status: '' } : PASSED,
  };
}

/** Chats hold on to their partner: an update changes the very same object. */
function put<Item extends { id: string }>(items: Map<string, Item>, item: Item): Item {
  const kept = Object.assign(items.get(item.id) ?? {}, item);
  items.set(item.id, kept);
  return kept;
}

export function keepCharacter(user: ServiceUser, fields: CharacterDraft, color: string, id = newId()) {
  noteDeed(user, 'character');
  const { tagline = '', greeting_rich_text = '', optimization_code = '' } = fields;
  const cast = fields.character_type === 2 ? (fields.role_character_ids ?? []) : undefined;
  const castLines = (cast ?? [])
    .flatMap((member) => findCharacter(member) ?? [])
    .flatMap(({ name, lines }) => lines.map((line) => `**${name}:** ${line}`));
  const ownLines = linesFrom(
    [...fields.dialog_style.map(({ message }) => message), fields.greeting, greeting_rich_text],
    [fields.introduction, tagline, fields.background],
  );
  return put<MadeCharacter>(madeCharacters, {
    id,
    name: fields.nickname,
    gender: fields.gender,
    creator: user.id,
    tags: tagNames(fields.tag_ids),
    introduction: fields.introduction,
    personality: fields.show_background ? fields.background : '',
    greeting: fields.greeting,
    lines: [...ownLines, ...castLines],
    mature: fields.nsfw,
    html:
      fields.content_type === 2
        ? { tagline, greeting: greeting_rich_text, css: optimization_code }
        : undefined,
    cast,
    made: toMade(fields, color, madeCharacters.get(id)?.made),
  });
}

export const keepStory = (user: ServiceUser, fields: StoryBody, color: string, id = newId()) =>
  put<MadeStory>(madeStories, {
    id,
    title: fields.title,
    creator: user.id,
    tags: tagNames(fields.tag_ids),
    summary: fields.summary,
    opening: fields.opening_remarks,
    cast: fields.character_ids,
    narration: linesFrom([], [fields.summary, fields.development_detail]),
    mature: fields.nsfw,
    made: toMade(fields, color, madeStories.get(id)?.made),
  });
