/** The app's side of the home-screen widget: which character it shows, and when it is told. */

import { i18n } from '#/i18n/i18n';
import { isRecord } from '#/lib/shapes';
import { getCharacterAuth } from '#/net/catalogueApi';
import type { CharacterDetail } from '#/net/types';
import { getHeightRelationshipCharacters } from '#/net/userApi';
import { pictureToBase64 } from '#/platform/pictures/pictureToBase64';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';
import { widgetModule, widgetStorage } from '#/platform/widget/widgetModule';
import { clearWithOwner } from '#/stores/userData';
import { isStillUser } from '#/stores/useUserStore';

/** What the widget draws itself from. */
export interface WidgetPayload {
  characterId: string;
  characterName: string;
  avatarUrl: string;
  avatarBase64: string | null;
  /** Opens the chat with the character. */
  chatUrl: string;
  /** These are milliseconds since 1970. */
  lastOpenTime: number;
  lastCheckedInAt: number | null;
  updatedAt: number;
}

export const WIDGET_PAYLOAD_KEY = 'android_widget_payload';
export const WIDGET_CHARACTER_KEY = 'widget_character_id';
/** The chat screen offers the widget in the chat with this character. */
export const HIGHEST_RELATIONSHIP_KEY = 'highest_relationship_characte_id';

/** A longer text would not fit through to the widget. */
const MAX_AVATAR_LENGTH = 400_000;

/** What can be done with the widget of the signed-in user; without one the first two do nothing. */
export const useWidget = (userId: string | null) => ({
  updateWidgets: () => updateWidgets(userId),
  updateWidgetByCharacter: (characterId: string) => updateWidgetByCharacter(userId, characterId),
  updateAndroidWidgetCheckIn,
  cleanWidgetData,
});

/** Refreshes the widget when the app is opened. The first time it takes the character closest to the user. */
async function updateWidgets(userId: string | null): Promise<void> {
  if (!userId) return;
  try {
    if (!keyValueStore.getString(WIDGET_CHARACTER_KEY)) {
      const closest = await getHeightRelationshipCharacters().catch((error) => {
        console.warn('获取最高亲密角色ID失败!!!', error);
      });
      if (closest) {
        keyValueStore.set(HIGHEST_RELATIONSHIP_KEY, closest);
        await updateWidgetByCharacter(userId, closest);
      }
    }
    if (!isStillUser(userId)) return;
    const now = Date.now();
    widgetStorage.set('last_open_time', String(now));
    widgetStorage.set('user_id', userId);
    const payload = { ...readPayload(), lastOpenTime: now, updatedAt: now };
    await sendPayload(payload).catch((error) => console.warn('更新 Android Widget 数据失败', error));
  } catch (error) {
    console.error('初始化小组件信息失败', error);
  }
}

/** Makes the widget show a character; gives the character's record. */
async function updateWidgetByCharacter(
  userId: string | null,
  characterId: string,
): Promise<CharacterDetail | undefined> {
  if (!userId || !characterId) return undefined;
  try {
    const record = await getCharacterAuth(characterId, true, i18n.language);
    const { nickname, face_url, image_url, nsfw } = record.character;
    const avatarUrl = face_url || image_url || '';
    const picture = image_url || face_url;
    const chatUrl =
      `wexly://chat/detail?characterId=${characterId}&source=widget&nsfw=${nsfw ?? false}` +
      (picture ? `&imageUrl=${encodeURIComponent(picture)}` : '');
    const avatarBase64 = await getAvatar(avatarUrl, userId);
    if (!isStillUser(userId)) return undefined;

    widgetStorage.set('character_url', chatUrl);
    widgetStorage.set('character_name', nickname);
    widgetStorage.set('character_avatar', avatarUrl);
    widgetStorage.set('user_id', userId);
    const now = Date.now();
    await sendPayload({
      characterId,
      characterName: nickname,
      avatarUrl,
      avatarBase64,
      chatUrl,
      lastOpenTime: now,
      lastCheckedInAt: Number(widgetStorage.getString('last_checked_in_day')) || null,
      updatedAt: now,
    });
    keyValueStore.set(WIDGET_CHARACTER_KEY, characterId);
    return record;
  } catch (error) {
    console.error('更新角色小组件信息失败', error);
    throw error;
  }
}

/** Tells the widget that the user has just done the daily check-in. */
async function updateAndroidWidgetCheckIn(): Promise<void> {
  const now = Date.now();
  widgetStorage.set('last_checked_in_day', String(now));
  if (!widgetModule?.updateWidgetData) return;
  const text = JSON.stringify({ ...readPayload(), lastCheckedInAt: now, updatedAt: now });
  keyValueStore.set(WIDGET_PAYLOAD_KEY, text);
  await widgetModule
    .updateWidgetData(text)
    .catch((error) => console.warn('更新 Android Widget 签到状态失败', error));
}

/** Forgets the user, and takes their character off the home screen. */
function cleanWidgetData(): void {
  widgetStorage.clear();
  for (const key of [WIDGET_PAYLOAD_KEY, WIDGET_CHARACTER_KEY, HIGHEST_RELATIONSHIP_KEY]) {
    keyValueStore.remove(key);
  }
  widgetModule
    .updateWidgetData?.('{}')
    .catch((error) => console.warn('The widget could not be emptied:', error));
}

clearWithOwner(cleanWidgetData);

const readPayload = (): Partial<WidgetPayload> =>
  readStored<Partial<WidgetPayload>>(WIDGET_PAYLOAD_KEY, (kept) => (isRecord(kept) ? kept : {}));

/** Hands the record to the widget, and keeps it once it has been taken. */
async function sendPayload(payload: Partial<WidgetPayload>): Promise<void> {
  if (!widgetModule?.updateWidgetData) return;
  const text = JSON.stringify(payload);
  await widgetModule.updateWidgetData(text);
  keyValueStore.set(WIDGET_PAYLOAD_KEY, text);
}

/** The avatar as the widget draws it, loaded once for each address. */
async function getAvatar(url: string, userId: string): Promise<string | null> {
  const cached = widgetStorage.getString('character_avatar_base64');
  if (cached && url && widgetStorage.getString('character_avatar_cached_url') === url) return cached;
  try {
    const picture = url ? await pictureToBase64(url, 512) : '';
    if (!isStillUser(userId)) return null;
    if (picture && picture.length <= MAX_AVATAR_LENGTH) {
      widgetStorage.set('character_avatar_base64', picture);
      widgetStorage.set('character_avatar_cached_url', url);
      return picture;
    }
  } catch (error) {
    console.warn('缓存 Widget 头像失败', error);
    return null;
  }
  widgetStorage.remove('character_avatar_base64');
  widgetStorage.remove('character_avatar_cached_url');
  return null;
}
