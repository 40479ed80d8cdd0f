import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Animated, Pressable, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { ExposureView } from '#/analytics/ExposureView';
import { RoundPicture } from '#/character/RoundPicture';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';
import { opensByMenuKey } from '#/platform/keyboard/menuKey';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { CommentItem } from './commentApi';
import type { CommentBoard } from './createCommentBoard';
import { FoldedText } from './FoldedText';
import { formatCommentTime } from './formatCommentTime';
import { LikeButton } from './LikeButton';

/** What the page gives all its rows. */
export interface RowHost {
  board: CommentBoard;
  creatorUserId: string;
  /** The comment that a notice has led to. */
  highlightId?: string;
  onReply: (comment: CommentItem) => void;
  onLongPress: (comment: CommentItem) => void;
  onImagePress: (address: string) => void;
  onUserPress: (userId: string) => void;
  onExposure: (comment: CommentItem) => void;
  registerRef: (commentId: string, view: View | null) => void;
}

interface Props {
  comment: CommentItem;
  isReply?: boolean;
  host: RowHost;
}

/** One comment or reply, without its thread. */
export function CommentRow({ comment, isReply = false, host }: Props) {
  const { t, language } = useTranslation();
  const { comment_id, user, parent_user } = comment;
  const translation = useStore(host.board.store, (state) => state.translations[comment_id]);
  const fold = useStore(host.board.store, (state) => state.folds[comment_id]);
  const original = comment.content ?? '';
  const picture = comment.image_urls?.[0];
  const reply = () => host.onReply(comment);
  const openActions = () => host.onLongPress(comment);
  const openAuthor = () => host.onUserPress(user.user_id);

  return (
    <ExposureView recyclingKey={comment_id} onExposure={() => host.onExposure(comment)}>
      <Pressable
        ref={(view) => host.registerRef(comment_id, view)}
        testID={isReply ? 'reply' : 'comment'}
        accessible={false}
        tabIndex={-1}
        onPress={reply}
        onLongPress={openActions}
        {...opensByMenuKey(openActions)}
        style={[styles.row, isReply && styles.reply]}
      >
        {host.highlightId === comment_id && <Flash />}
        <Pressable role="link" aria-label={user.nickname} onPress={openAuthor}>
          <RoundPicture address={user.avatar_url} size={32} />
        </Pressable>
        <View style={styles.middle}>
          <View style={styles.header}>
            <Text numberOfLines={1} onPress={openAuthor} style={styles.name}>
              {[user.nickname, isReply && parent_user?.nickname].filter(Boolean).join(' @ ')}
            </Text>
            {user.user_id === host.creatorUserId && <Text style={styles.creator}>{t('Creator')}</Text>}
            <Text style={styles.time}>{formatCommentTime(comment.created_at, language)}</Text>
          </View>
          <View style={styles.body}>
            <View style={styles.words}>
              {!!picture && (
                <Pressable
                  role="button"
                  aria-label={t('Picture')}
                  onPress={() => host.onImagePress(picture)}
                  onLongPress={openActions}
                  style={styles.picture}
                >
                  <Image source={transformImage(picture)} recyclingKey={picture} style={styles.picture} />
                </Pressable>
              )}
              <FoldedText
                original={original}
                text={(translation?.show && translation.content) || original}
                fold={fold}
                onFold={(next) => host.board.setFold(comment_id, next)}
                onLongPress={openActions}
              />
              <View style={styles.footer}>
                <Text role="button" onPress={() => host.board.translate(comment_id)} style={styles.action}>
                  {t(translation?.show ? 'View Original' : 'View Translation')}
                </Text>
                <Text role="button" onPress={reply} style={styles.action}>
                  {t('Reply')}
                </Text>
              </View>
            </View>
            <LikeButton comment={comment} onPress={() => host.board.like(comment)} />
          </View>
        </View>
      </Pressable>
    </ExposureView>
  );
}

/** Lights a row up twice, to show where to look. */
function Flash() {
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const to = (toValue: number, duration: number) =>
      Animated.timing(opacity, { toValue, duration, useNativeDriver: hasNativeDriver });
    const flash = Animated.sequence([to(1, 300), to(0.3, 300), to(1, 300), to(0, 500)]);
    flash.start();
    return () => flash.stop();
  }, [opacity]);
  return <Animated.View style={[styles.flash, { opacity }]} />;
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  reply: { paddingLeft: 52 },
  flash: {
    position: 'absolute',
    inset: 0,
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
    pointerEvents: 'none',
  },
  middle: { flex: 1, gap: 4 },
  // As wide as the row: two names, a badge and a time stand in it.
  header: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { ...textStyles.small, flexShrink: 1, color: colors.textSoft, fontWeight: '600' },
  creator: {
    flexShrink: 0,
    paddingHorizontal: 5,
    paddingVertical: 1,
    borderRadius: 4,
    fontSize: 10,
    color: colors.text,
    backgroundColor: colors.accent,
  },
  time: { ...textStyles.caption, flexShrink: 0, marginLeft: 'auto' },
  body: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  words: { flex: 1, gap: 4 },
  picture: { width: 120, height: 120, borderRadius: 8 },
  footer: { flexDirection: 'row', gap: 16 },
  action: { ...textStyles.caption, paddingVertical: 4 },
});
