import { authPost } from '#/net/authClient';
import { whileMaking } from '#/net/http';
import { authRead } from '#/net/reads';

/** A picture of the user's moment with a character. It reaches the chat's history too. */
export interface PolaroidResult {
  image_url: string;
  /** Shown in its place. */
  watermark_url?: string;
  is_free: boolean;
  remaining_free_count?: number;
}

/** The shots that cost no gems. */
export const getPolaroidFreeCount = () => authRead<{ free_count?: number }>('/chat/polaroid/free_count');

/** Too few gems open no notice here: the caller reads the code. */
export const generatePolaroid = (request: { character_id: string }) =>
  authPost<PolaroidResult>('/chat/polaroid/generate', request, whileMaking);
