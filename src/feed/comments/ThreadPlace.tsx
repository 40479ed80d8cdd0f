import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenIdle } from '#/platform/device/whenIdle';
import { s } from '#/ui/theme/ScaledSheet';
import type { RowHost } from './CommentRow';
import { CommentThread } from './CommentThread';
import type { CommentItem } from './commentApi';

export const USUAL_HEIGHT = s(100);
const LATEST_MS = 50;

interface Props {
  comment: CommentItem;
  host: RowHost;
  /** How high the list has last seen a thread. */
  heightOf: (commentId: string) => number | undefined;
}

/**
 * A place of the list, which gives it to another thread shortly before that comes into view. Moving the place and
 * drawing the thread are too much for one frame of a slow phone: it stands empty until the thread is drawn.
 */
export function ThreadPlace({ comment, host, heightOf }: Props) {
  const [drawn, setDrawn] = useState(comment);
  const isEmpty = drawn.comment_id !== comment.comment_id;
  if (!isEmpty && drawn !== comment) setDrawn(comment);
  useEffect(() => (isEmpty ? whenIdle(() => setDrawn(comment), LATEST_MS) : undefined), [isEmpty, comment]);

  return (
    <View style={isEmpty && { height: heightOf(comment.comment_id) ?? USUAL_HEIGHT }}>
      <View style={isEmpty && styles.gone}>
        <CommentThread comment={drawn} host={host} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ gone: { display: 'none' } });
