import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ScaledSheet } from '#/ui/ScaledSheet';

interface Props {
  /** Who speaks: the character on the left, or the user on the right. */
  side: 'character' | 'user';
  color?: string;
  children: ReactNode;
}

/** The ground of a message. The corner next to its speaker is square. */
export function Bubble({ side, color = 'rgba(0,0,0,0.65)', children }: Props) {
  return (
    <View style={[bubbleStyles.bubble, bubbleStyles[side], { backgroundColor: color }]}>{children}</View>
  );
}

export const bubbleStyles = ScaledSheet.create({
  bubble: { paddingHorizontal: 12, paddingTop: 8, paddingBottom: 10, borderRadius: 10, overflow: 'hidden' },
  character: { alignSelf: 'flex-start', borderTopLeftRadius: 0 },
  user: { alignSelf: 'flex-end', borderTopRightRadius: 0 },
});

/** The part of a row that a bubble may take. Stories have more to tell. */
export const bubbleWidth = (isStory: boolean, side: Props['side'] = 'character') => {
  if (!isStory) return '80%';
  return side === 'user' ? '90%' : '89%';
};
