import { saveChatMediaSetting } from '#/chat/api/chatMediaApi';

/** The switches move at once. A load that overlaps their save may bring what was before, and must not move them back. */

const saves = { begun: 0, ended: 0 };

export async function saveMediaSwitches(switches: Parameters<typeof saveChatMediaSetting>[0]): Promise<void> {
  saves.begun += 1;
  try {
    await saveChatMediaSetting(switches);
  } finally {
    saves.ended += 1;
  }
}

/** Gives a function that tells whether a save has been under way at any time since now. */
export function watchMediaSaves(): () => boolean {
  const { ended } = saves;
  return () => saves.begun > ended;
}
