type IdPiece = string | number | null | undefined;

/** Names a clip: controls with the same name show the same state. */
export const voiceId = (prefix: string, ...pieces: IdPiece[]): string =>
  `${prefix}:${pieces.map((piece) => piece || '_').join('-')}`;

/** A message that was edited or told again is another clip. */
export const msgVoiceId = (
  messageId?: IdPiece,
  userId?: IdPiece,
  characterId?: IdPiece,
  timestamp?: IdPiece,
  contentLength?: number,
): string => voiceId('message', messageId, userId, characterId, timestamp, contentLength);
