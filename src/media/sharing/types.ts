import type { ReactNode } from 'react';

export type SharePlatformId = 'discord' | 'instagram' | 'tiktok' | 'twitter' | 'facebook';

/** One button of a share sheet. */
export interface ShareOption {
  id: string;
  name: string;
  /** 48 × 48. */
  icon: ReactNode;
  onPress: () => unknown;
  disabled?: boolean;
}
