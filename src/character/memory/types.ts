import type { ChatMessage } from '#/chatdata/types';
import type { ReviewStage } from '#/create/ReviewStage';
import type { CharacterInfo, CreatorInfo } from '#/net/types';

/** A memory: messages that a user chose from a chat and gave a name. */
export interface Plot {
  plot_id: string;
  character_id: string;
  /** Who saved it. */
  creator_id: string;
  title: string;
  /** In rising order. */
  messages?: ChatMessage[];
  is_public: boolean;
  nsfw: boolean;
  /** Absent until it is reviewed. */
  review_stage?: ReviewStage;
  /** Unix seconds. */
  created_at: number | string;
}

export interface PlotListResponse {
  plots?: Plot[];
  /** By id. */
  characters?: Record<string, CharacterInfo>;
  creators?: Record<string, CreatorInfo>;
  /** Of all pages. */
  total?: number;
}

export interface PlotListEntry extends Pick<PlotListResponse, 'total'> {
  plot: Plot;
  character?: CharacterInfo;
  creator?: CreatorInfo;
}
