import { publicRead } from '#/net/reads';
import { toCharacterEntries } from '#/net/records';
import { requireData } from '#/net/requireData';
import type { CharacterEntry } from '#/net/types';

export interface ShowcaseFilters {
  nsfw?: boolean;
  gender?: string;
  language_code?: string;
  tag_ids?: string[];
  /** 1 text, 2 HTML; none for both. */
  content_type?: number;
}

interface DistributionRequest extends ShowcaseFilters {
  /** From 0. */
  page?: number;
  page_size?: number;
  /** Of an earlier page: the service then goes on where that one ended. */
  session_id?: string;
}

interface Distribution {
  list: CharacterEntry[];
  session_id?: string;
}

export async function getCharacterDistributionList({
  page = 0,
  page_size,
  nsfw = false,
  tag_ids = [],
  ...rest
}: DistributionRequest): Promise<Distribution> {
  const body = { page, size: page_size || 20, nsfw, tag_ids, ...rest };
  const data = requireData(await publicRead<Distribution>('/character_distribution/list', body), 'No data');
  return {
    ...data,
    list: toCharacterEntries(data.list).filter(({ character }) => character.character_id),
  };
}
