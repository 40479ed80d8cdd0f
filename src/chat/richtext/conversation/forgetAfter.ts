import { chatRichtextHistory, clearRichtext } from '#/chat/richtext/richtextApi';
import { i18n } from '#/i18n/i18n';
import { sendOnce } from '#/net/sendOnce';
import { isAfter } from './sequences';

/** Has the service drop everything after a message; without one, all but the greeting. */
export const forgetAfter = (characterId: string, sequence?: string): Promise<void> =>
  sendOnce(
    `forget in ${characterId} after ${sequence}`,
    () => clearRichtext(characterId, sequence),
    async () => {
      const request = { character_id: characterId, sequence: '0', size: 1, language_code: i18n.language };
      const [newest] = (await chatRichtextHistory(request)).messages;
      return !isAfter(newest?.sequence ?? '0', sequence ?? '0');
    },
  );
