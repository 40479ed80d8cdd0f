import config from '../app.config';

/** What this service takes from its environment. */
export const settings = {
  /** Port to listen on; 0 takes any free one. */
  port: Number(process.env.WEXLY_PORT ?? 8090),
  /** Interface to listen on: this machine alone, unless a real phone is to reach it. */
  host: process.env.WEXLY_HOST ?? '127.0.0.1',
  /** A port for the games' pages, for phones that don't know "games.localhost". */
  gamesPort: Number(process.env.WEXLY_GAMES_PORT) || undefined,
  /** An instant from which the clock runs on, to see another season. */
  now: process.env.WEXLY_NOW,
  /** Folder of the built app, served beside the API. */
  appFolder: process.env.WEXLY_APP_FOLDER,
  /** Address of the development server, the only other page that may call this service. */
  devOrigin: process.env.WEXLY_DEV_ORIGIN,
  /** Life of a session token in seconds; short ones let one watch a refresh. */
  tokenSeconds: Number(process.env.WEXLY_TOKEN_SECONDS ?? 7 * 24 * 3600),
  /** Signs session tokens, the same after every start so that a restart signs nobody out. */
  tokenKey: process.env.WEXLY_TOKEN_KEY ?? 'local service',
  /** For each channel the key of the device ids in sign-in requests: the same as in the app. */
  deviceIdKeys: config.extra?.deviceIdKeys as Record<string, string>,
  /** Password of the internal sign-in, under any name; without one nobody gets in that way. */
  internalPassword: process.env.WEXLY_INTERNAL_PASSWORD,
  /** "plain" gives fields of one colour for portraits and covers, which cost a test nothing to draw. */
  hasPlainPictures: process.env.WEXLY_PICTURES === 'plain',
  /** Announces a newer version: "available", "normal" or "strong". */
  update: process.env.WEXLY_UPDATE ?? '',
  /** Replies stream at this many times a person's pace; tests hurry. */
  pace: Number(process.env.WEXLY_PACE ?? 1),
};
