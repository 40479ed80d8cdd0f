export const MOST_BIO_WORDS = 200;

/** A word in Latin letters, or one ideograph, kana or hangul syllable. Nothing else counts. */
const COUNTED = /[a-z]+(?:['-][a-z]+)*|[\u4e00-\u9fff\u3400-\u4dbf\u3040-\u30ff\uac00-\ud7af]/gi;

export const getWordCount = (text: string): number => text.match(COUNTED)?.length ?? 0;
