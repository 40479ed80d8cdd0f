import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { SplashRecord } from '#/campaigns/campaignApi';
import { BALL_END, isBall } from './seasons';

export const BALL_CLIP = '/media/ball.webm';

/** Made by `scripts/ballClip.mjs`. */
export const readBallClip = (): Promise<Buffer> => readFile(join(__dirname, 'ball.webm'));

export const splashAt = (origin: string): SplashRecord | null =>
  isBall()
    ? {
        enabled: true,
        pv_id: 'may_ball_pv_1',
        video_url: `${origin}${BALL_CLIP}`,
        end_at: BALL_END / 1000,
        detail_url: '/may-ball',
      }
    : null;
