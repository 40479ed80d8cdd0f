import { authPost } from '#/net/authClient';

/** What chats make by themselves; none where the service did not say. */
export interface ChatMediaSetting {
  auto_gen_image: boolean | null;
  auto_gen_video: boolean | null;
  auto_gen_audio: boolean | null;
}

export async function getChatMediaSetting(): Promise<ChatMediaSetting> {
  const setting = await authPost<Partial<ChatMediaSetting>>('/media_setting/get');
  return {
    auto_gen_image: setting?.auto_gen_image ?? null,
    auto_gen_video: setting?.auto_gen_video ?? null,
    auto_gen_audio: setting?.auto_gen_audio ?? null,
  };
}
