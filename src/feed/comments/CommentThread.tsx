import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import type { ComponentProps } from 'react';
import { Pressable, Text } from 'react-native';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { CommentRow, type RowHost } from './CommentRow';
import type { CommentItem } from './commentApi';
import { EMPTY_THREAD } from './createCommentBoard';

/** A comment with its first reply, or with all that are loaded. */
export function CommentThread({ comment, host }: { comment: CommentItem; host: RowHost }) {
  const { t } = useTranslation();
  const { board } = host;
  const { comment_id: id, reply_count } = comment;
  const { replies, isExpanded, isLoading, hasMore } = useStore(
    board.store,
    (state) => state.threads[id] ?? EMPTY_THREAD,
  );
  const toggle = () => board.toggleThread(id);

  return (
    <>
      <CommentRow comment={comment} host={host} />
      {(isExpanded ? replies : replies.slice(0, 1)).map((reply) => (
        <CommentRow key={reply.comment_id} comment={reply} isReply host={host} />
      ))}
      {!isExpanded && reply_count > 1 && (
        <Control
          text={`${t('View all replies')}(${reply_count - 1})`}
          icon={ChevronDown}
          isBusy={isLoading}
          onPress={toggle}
        />
      )}
      {isExpanded && hasMore && (
        <Control text={t('View more replies')} isBusy={isLoading} onPress={() => board.loadMoreReplies(id)} />
      )}
      {isExpanded && replies.length > 1 && (
        <Control text={t('Collapse all replies')} icon={ChevronUp} onPress={toggle} />
      )}
    </>
  );
}

interface ControlProps {
  text: string;
  icon?: ComponentProps<typeof Icon>['icon'];
  isBusy?: boolean;
  onPress: () => void;
}

const Control = ({ text, icon, isBusy, onPress }: ControlProps) => (
  <Pressable role="button" aria-label={text} disabled={isBusy} onPress={onPress} style={styles.control}>
    {isBusy ? <Loading size={s(14)} /> : <Text style={styles.words}>{text}</Text>}
    {icon && !isBusy && <Icon icon={icon} size={s(14)} color={colors.textSecondary} />}
  </Pressable>
);

const styles = ScaledSheet.create({
  control: {
    height: 28,
    marginLeft: 92,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
  },
  words: { ...textStyles.caption, color: colors.textSecondary, fontWeight: '600' },
});
