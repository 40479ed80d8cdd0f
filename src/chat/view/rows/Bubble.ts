import { StyleSheet, type ViewStyle } from 'react-native';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

type Side = 'character' | 'user';

/** The part of a row that a bubble may take. Stories have more to tell. */
export const bubbleWidth = (isStory: boolean, side: Side = 'character') => {
  if (!isStory) return '80%';
  return side === 'user' ? '90%' : '89%';
};

/** The ground of a message. The corner next to its speaker is square. */
export const bubbleLook = (
  side: Side,
  backgroundColor = 'rgba(0,0,0,0.65)',
  maxWidth: ViewStyle['maxWidth'] = '100%',
): ViewStyle[] => [styles.bubble, styles[side], { maxWidth, backgroundColor }];

const styles = {
  ...ScaledSheet.create({
    bubble: { paddingHorizontal: 12, paddingTop: 8, paddingBottom: 10, borderRadius: 10, overflow: 'hidden' },
  }),
  ...StyleSheet.create({
    character: { borderTopLeftRadius: 0 },
    user: { borderTopRightRadius: 0 },
  }),
};
