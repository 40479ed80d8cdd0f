/** The character's picture, a colour made from it, one of the user's moments, or an uploaded picture. */
export type BackgroundMode = 'default' | 'solid' | 'moment' | 'custom';

export type MaterialId = string | number;

export interface BackgroundPaper {
  /** Only of a moment. */
  materialId: MaterialId | null;
  url: string | null;
}

/** The background that the service says is in force, which may have been chosen for all chats. It wins. */
export interface FinalBackground {
  finalMode: BackgroundMode | null;
  finalUrl: string | null;
  finalCharacterId: string | null;
}

export interface ChatBackgroundEntry extends FinalBackground {
  /** The choice for this chat. Only its own paper is filled. */
  mode: BackgroundMode;
  momentPaper: BackgroundPaper;
  customPaper: BackgroundPaper;
  /** Milliseconds. */
  updatedAt: number;
}

export interface ChatBackgroundResponse extends FinalBackground {
  mode: BackgroundMode;
  customUrl: string | null;
  momentUrl: string | null;
  momentMaterialId: MaterialId | null;
}
