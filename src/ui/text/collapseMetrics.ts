/** Sizes that every collapsed preview of a text shares, in plain points. */
export const COLLAPSE_PREVIEW_EXTRA_LINES = 1;
export const COLLAPSE_ICON_SIZE = 24;
export const COLLAPSE_ICON_GAP = 4;
export const COLLAPSE_ICON_RESERVED_RIGHT = 32;
export const COLLAPSE_PREVIEW_VERTICAL_BUFFER = 8;
export const COLLAPSE_MARKDOWN_PREVIEW_VERTICAL_BUFFER = 16;
export const TAGLINE_PREVIEW_MAX_LINES = 4;

export const getCollapsedPreviewLineCount = (
  collapsedLines: number,
  extraLines = COLLAPSE_PREVIEW_EXTRA_LINES,
): number => collapsedLines + extraLines;

export const getCollapsedPreviewHeight = ({
  lineHeight,
  collapsedLines,
  extraLines,
  verticalBuffer = COLLAPSE_PREVIEW_VERTICAL_BUFFER,
}: {
  lineHeight: number;
  collapsedLines: number;
  extraLines?: number;
  verticalBuffer?: number;
}): number => lineHeight * getCollapsedPreviewLineCount(collapsedLines, extraLines) + verticalBuffer;

export const getCollapsedMarkdownPreviewHeight = (preview: {
  lineHeight: number;
  collapsedLines: number;
}): number =>
  getCollapsedPreviewHeight({ ...preview, verticalBuffer: COLLAPSE_MARKDOWN_PREVIEW_VERTICAL_BUFFER });
