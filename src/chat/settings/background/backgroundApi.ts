import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import { uploadFile } from '#/net/uploadFile';
import { UploadScene } from '#/net/uploadScenes';

export interface ChatBackgroundRequest {
  character_id: string;
  type: 'default' | 'solid' | 'moment' | 'custom';
  is_all?: boolean;
  material_id?: string | number;
  url?: string;
}

/** A chat's own choice, and the one that is finally in force: it may have been made for all chats. */
export interface ChatBackgroundRecord {
  bg_type?: string;
  /** Stands in for the address of the own choice. */
  url?: string;
  custom_url?: string;
  moment_url?: string;
  material_id?: string | number;
  final_bg_type?: string;
  final_url?: string;
  final_cid?: string | number;
}

export const setChatBackgroundPaper = (request: ChatBackgroundRequest) =>
  authPost<ChatBackgroundRecord>('/chat/media/set_background', request);

export const getChatBackgroundPaper = (character_id: string, conversation_id: string) =>
  authRead<ChatBackgroundRecord>('/chat/media/get_background', { character_id, conversation_id });

export async function uploadChatBackgroundFile(fileUri: string, onProgress?: (percent: number) => void) {
  const { cdnUrl } = await uploadFile({ scene: UploadScene.ChatBackground, fileUri, onProgress });
  return { url: cdnUrl };
}
