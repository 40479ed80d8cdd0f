type IdPiece = string | number | null | undefined;

/** Names a clip: controls with the same name show the same state. */
export const voiceId = (prefix: string, ...pieces: IdPiece[]): string =>
  `${prefix}:${pieces.map((piece) => piece || '_').join('-')}`;
