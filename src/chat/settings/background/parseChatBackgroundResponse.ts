import type { ChatBackgroundRecord } from './backgroundApi';
import type { BackgroundMode, ChatBackgroundResponse } from './types';

const MODES: BackgroundMode[] = ['default', 'solid', 'moment', 'custom'];

export const toBackgroundMode = (value: unknown) => MODES.find((mode) => mode === value) ?? null;

export function parseChatBackgroundResponse(
  data: ChatBackgroundRecord | null | undefined,
  fallbackMode: BackgroundMode = 'default',
): ChatBackgroundResponse {
  const mode = toBackgroundMode(data?.bg_type) ?? fallbackMode;
  const urlOf = (owner: BackgroundMode) => (mode === owner ? (data?.url ?? null) : null);
  return {
    mode,
    customUrl: data?.custom_url || urlOf('custom'),
    momentUrl: data?.moment_url || urlOf('moment'),
    momentMaterialId: mode === 'moment' ? (data?.material_id ?? null) : null,
    finalMode: toBackgroundMode(data?.final_bg_type),
    finalUrl: data?.final_url || null,
    finalCharacterId: data?.final_cid ? String(data.final_cid) : null,
  };
}
