import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { usePreview } from '#/character/profile/usePreview';
import { useRecord } from '#/character/profile/useRecord';
import { RoundPicture } from '#/character/RoundPicture';
import {
  type CommentItem,
  CommentTargetType,
  getCommentList,
  likeComment,
  translateComment,
} from '#/feed/comments/commentApi';
import { formatCommentTime } from '#/feed/comments/formatCommentTime';
import { LikeButton } from '#/feed/comments/LikeButton';
import { withLike } from '#/feed/comments/withLike';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { formatCount } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { Panel, panelStyles } from './Panel';
import { useCommentHighlight } from './useCommentHighlight';

export function HotComments({ id, isStory, open }: { id: string; isStory: boolean; open: boolean }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { creatorId } = useRecord(id, 'creatorId');
  const isGlowing = useCommentHighlight(open);
  const target_type = isStory ? CommentTargetType.Story : CommentTargetType.Character;
  const { page, mutate } = usePreview(['hot comments', target_type, id], () =>
    getCommentList({ target_type, target_id: id, page: 1, size: 2, sort_by: 'hot' }),
  );
  const count = page?.char_comment_count ?? 0;
  const titleOfNone = page ? t('Write the First Comment') : t('Comments');
  const linkOfNone = page ? t('Comment Now') : t('View All ');

  const openAll = () =>
    navigation.navigate('ChatDetail', {
      screen: 'Comments',
      params: { target_type: String(target_type), target_id: id, creator_id: creatorId },
    });

  function like({ comment_id, is_liked }: CommentItem) {
    const change = (one: CommentItem) => (one.comment_id === comment_id ? withLike(one, !is_liked) : one);
    likeComment(comment_id, !is_liked).then(
      () => mutate((kept) => kept && { ...kept, list: kept.list.map(change) }, { revalidate: false }),
      () => {},
    );
  }

  return (
    <View>
      <Panel
        title={count > 0 ? t('Hot Comments🔥') : titleOfNone}
        link={count > 0 ? `${t('View All ')}(${formatCount(count)})` : linkOfNone}
        onLink={openAll}
      >
        {count > 0 &&
          page?.list.map((comment) => (
            <Preview key={comment.comment_id} comment={comment} onLike={() => like(comment)} />
          ))}
      </Panel>
      {isGlowing && <View style={styles.glow} />}
    </View>
  );
}

function Preview({ comment, onLike }: { comment: CommentItem; onLike: () => void }) {
  const { t, language } = useTranslation();
  const { comment_id, user } = comment;
  const [translation, setTranslation] = useState<{ content: string; show: boolean }>();

  function translate() {
    if (translation) return setTranslation({ ...translation, show: !translation.show });
    translateComment({ comment_id }).then(
      ({ translated_content }) => {
        setTranslation({ content: translated_content, show: true });
        showToast({ type: 'success', text2: t('Translation success') });
      },
      (error) => toastFailure(error, i18nKey('Translation failed, please try again.')),
    );
  }

  return (
    <View style={styles.comment}>
      <RoundPicture address={user.avatar_url} size={28} />
      <View style={styles.texts}>
        <View style={panelStyles.row}>
          <Text numberOfLines={1} style={[panelStyles.note, styles.writer]}>
            {user.nickname || t('User')}
          </Text>
          <Text style={panelStyles.note}>{formatCommentTime(comment.created_at, language)}</Text>
        </View>
        <Text numberOfLines={4} style={styles.content}>
          {translation?.show ? translation.content : comment.content}
        </Text>
        <Text role="button" onPress={translate} style={[panelStyles.note, styles.translate]}>
          {t(translation?.show ? 'View Original' : 'View Translation')}
        </Text>
      </View>
      <LikeButton comment={comment} onPress={onLike} />
    </View>
  );
}

const styles = ScaledSheet.create({
  glow: {
    position: 'absolute',
    inset: -2,
    borderWidth: 1.5,
    borderRadius: 12,
    borderColor: colors.textSoft,
    boxShadow: '0 0 12px rgba(255, 255, 255, 0.8)',
    pointerEvents: 'none',
  },
  comment: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  texts: { flex: 1, gap: 4 },
  writer: { flexShrink: 1, fontWeight: '600' },
  content: { ...textStyles.small, lineHeight: 18 },
  translate: { alignSelf: 'flex-start' },
});
