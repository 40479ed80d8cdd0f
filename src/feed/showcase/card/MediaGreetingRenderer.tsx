import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { GreetingPreview, GreetingRenderer, greetingSource } from '#/chat/view/words/GreetingRenderer';
import { useTextLook } from '#/chat/view/words/useTextLook';
import { useTranslation } from '#/i18n/useTranslation';
import { cutText } from '#/lib/cutText';
import { IconButton } from '#/ui/controls/IconButton';
import {
  COLLAPSE_ICON_GAP,
  COLLAPSE_ICON_SIZE,
  getCollapsedMarkdownPreviewHeight,
} from '#/ui/text/collapseMetrics';
import { LineSpace } from '#/ui/text/LineSpace';

const GREETING_PREVIEW_LIMIT = 260;
const GREETING_PREVIEW_MAX_LINES = 6;
/** Keeps the last line clear of the button. */
const GREETING_EXPAND_TRAILING_SPACER = '\u00A0'.repeat(6);
const CUT_MARGIN = 22;
const PICTURES = /!\[[^\]]*\]\([^)]+\)|<img\b[^>]*>/gi;

const growing = {
  transitionProperty: 'height',
  transitionDuration: 300,
  transitionTimingFunction: cubicBezier(0.25, 0.1, 0.25, 1),
} as const;

export function buildGreetingCollapsedMarkdownPreview(content: string, limit = GREETING_PREVIEW_LIMIT) {
  const whole = content.trim();
  if (whole.length <= limit) return { markdown: whole, isTruncated: false };
  const beginning = cutText(whole, limit - CUT_MARGIN).trimEnd();
  return { markdown: `${beginning}...${GREETING_EXPAND_TRAILING_SPACER}`, isTruncated: true };
}

interface Props extends ComponentProps<typeof GreetingRenderer> {
  hideMarkdownImages?: boolean;
  /** Shows six lines until it is expanded, which is its owner's state. */
  isWide?: boolean;
  isExpand?: boolean;
  setIsExpand?: (isExpand: boolean) => void;
  /** Takes the place of expanding and collapsing. */
  onExpandPress?: () => void;
  bubbleBackgroundColor?: string;
}

/** A greeting or a tagline outside its chat. */
export function MediaGreetingRenderer(props: Props) {
  const text = props.hideMarkdownImages ? props.text.replace(PICTURES, '') : props.text;
  const whole = <GreetingRenderer {...props} text={text} />;
  return (
    <View style={styles.block}>
      {props.isWide ? <Folding {...props} text={text} whole={whole} /> : whole}
    </View>
  );
}

function Folding({
  whole,
  text,
  isExpand = false,
  setIsExpand,
  onExpandPress,
  bubbleBackgroundColor,
  ...textColors
}: Props & { whole: ReactNode }) {
  const { t } = useTranslation();
  const { base } = useTextLook(textColors);
  const [lineHeight, setLineHeight] = useState(base.lineHeight ?? 0);
  const [fullHeight, setFullHeight] = useState<number>();
  const preview = buildGreetingCollapsedMarkdownPreview(greetingSource(text));
  const previewHeight = lineHeight * GREETING_PREVIEW_MAX_LINES + 2;
  const collapsedHeight = getCollapsedMarkdownPreviewHeight({
    lineHeight,
    collapsedLines: GREETING_PREVIEW_MAX_LINES,
  });
  const isLong = fullHeight === undefined ? preview.isTruncated : fullHeight > previewHeight + 1;
  const hasControl = isExpand ? (fullHeight ?? 0) > collapsedHeight : isLong;

  return (
    <View>
      <Animated.View
        style={[
          styles.box,
          growing,
          { height: Math.min(fullHeight ?? 0, isExpand ? Infinity : previewHeight) },
        ]}
      >
        <View
          aria-hidden={!isExpand}
          onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)}
          style={[styles.whole, !isExpand && styles.unseen]}
        >
          {whole}
        </View>
        {!isExpand && <GreetingPreview {...textColors} markdown={preview.markdown} />}
        <LineSpace
          style={[base, styles.unseen, styles.whole]}
          onLayout={({ nativeEvent }) => setLineHeight(nativeEvent.layout.height)}
        />
      </Animated.View>
      {hasControl && (
        <IconButton
          icon={isExpand ? ChevronUp : ChevronDown}
          size={COLLAPSE_ICON_SIZE}
          label={t(isExpand ? 'Collapse' : 'Expand')}
          onPress={onExpandPress ?? (() => setIsExpand?.(!isExpand))}
          style={[
            styles.control,
            !isExpand && { backgroundColor: bubbleBackgroundColor || 'rgba(0, 0, 0, 0.22)' },
          ]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { width: '92%' },
  box: { overflow: 'hidden' },
  whole: { position: 'absolute', top: 0, left: 0, right: COLLAPSE_ICON_SIZE + COLLAPSE_ICON_GAP },
  unseen: { opacity: 0, pointerEvents: 'none' },
  control: { position: 'absolute', right: -2, bottom: -2, borderRadius: COLLAPSE_ICON_SIZE / 2 },
});
