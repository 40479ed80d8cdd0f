import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Clock from 'lucide-react-native/icons/clock';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import HeartHandshake from 'lucide-react-native/icons/heart-handshake';
import Pencil from 'lucide-react-native/icons/pencil';
import { useRef } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import type { PlotListEntry } from '#/character/memory/types';
import { wordsOf } from '#/chat/text/wordsOf';
import { ReviewStage } from '#/create/ReviewStage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import { transformImage } from '#/media/transformImage';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { useUserStore } from '#/stores/useUserStore';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { CreatorAvatar } from '#/ui/icons/CreatorAvatar';
import { Icon } from '#/ui/icons/Icon';
import { formatTimestampToAMPMTime } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';

const reviews = {
  [ReviewStage.Failed]: { label: i18nKey('Not approved'), icon: CircleAlert, color: colors.errorText },
  [ReviewStage.UnReviewed]: { label: i18nKey('Pending'), icon: Clock, color: '#F2B64A' },
  [ReviewStage.Pass]: { label: i18nKey('Passed'), icon: CircleCheck, color: '#7BD88F' },
  [ReviewStage.All]: undefined,
};

const shade = {
  colors: [colors.scrim, colors.shadeMedium, 'rgba(0, 0, 0, 0.85)'],
  locations: [0, 0.35, 1],
} as const;

interface Props {
  entry: PlotListEntry;
  onMenuOpen: () => void;
  onEditClick: () => void;
}

/** One of the user's own memories. */
export function PlotItem({ entry, onMenuOpen, onEditClick }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { plot, character, creator } = entry;
  const ownName = useUserStore((state) => state.nickname);
  const isHidden = useConfigPersistStore((state) => !state.nsfw && plot.nsfw);
  const review = reviews[plot.review_stage || ReviewStage.UnReviewed];
  const hasFailed = plot.review_stage === ReviewStage.Failed;

  /** The first tap after the menu opens nothing. */
  const wasMenuOpened = useRef(false);
  function open() {
    const params = { characterId: plot.character_id, plotId: plot.plot_id };
    if (!wasMenuOpened.current) navigation.navigate('ChatDetail', { screen: 'ChatMemory', params });
    wasMenuOpened.current = false;
  }
  function openMenu() {
    wasMenuOpened.current = true;
    onMenuOpen();
  }
  function edit() {
    wasMenuOpened.current = false;
    onEditClick();
  }

  return (
    <View testID="memory" style={[styles.card, hasFailed && styles.failed]}>
      {!!character?.image_url && (
        <Image
          source={pictureSource(transformImage(character.image_url))}
          placeholder={require('#/assets/images/default-avatar.png')}
          cachePolicy="disk"
          style={StyleSheet.absoluteFill}
        />
      )}
      <VerticalGradient {...shade} />
      <Pressable role="link" onPress={open} style={styles.face}>
        <View style={[styles.line, styles.besideMenu]}>
          <Text numberOfLines={1} style={styles.title}>
            {plot.title}
          </Text>
          {plot.nsfw && <Text style={styles.badge}>18+</Text>}
          {!plot.is_public && <Text style={styles.badge}>{t('Private')}</Text>}
        </View>
        <Text numberOfLines={1} style={styles.meta}>
          @{ownName || creator?.nickname} | {formatTimestampToAMPMTime(Number(plot.created_at))}
        </Text>
        <View style={styles.line}>
          {character && <CreatorAvatar src={character.face_url} size={22} />}
          <Icon icon={HeartHandshake} size={16} color={colors.accentLight} />
          <CreatorAvatar src={creator?.avatar_url} size={22} />
        </View>
        <Preview entry={entry} isFaint={isHidden} />
      </Pressable>
      <View style={styles.footer}>
        <View style={[styles.line, styles.untouched]}>
          {review && <Icon icon={review.icon} size={16} color={review.color} />}
          {review && <Text style={styles.text}>{t(review.label)}</Text>}
        </View>
        <WexlyButton
          text={hasFailed ? t('Edit') : `${plot.messages?.length ?? 0} ${t('messages')} >`}
          icon={hasFailed && <Icon icon={Pencil} size={14} />}
          onPress={hasFailed ? edit : open}
          style={styles.button}
          textStyle={styles.text}
        />
      </View>
      {isHidden && <View style={[styles.veil, styles.untouched]} />}
      <IconButton icon={Ellipsis} label={t('More')} size={30} onPress={openMenu} style={styles.menu} />
    </View>
  );
}

function Preview({
  entry: { plot, character, creator },
  isFaint,
}: {
  entry: PlotListEntry;
  isFaint: boolean;
}) {
  return (
    <View style={[styles.preview, isFaint && styles.faint]}>
      {plot.messages?.slice(0, 3).map(({ sequence, sender_type, content }) => {
        const isCharacter = sender_type === 'character';
        return (
          <View key={sequence} style={[styles.bubble, !isCharacter && styles.own]}>
            <Text numberOfLines={2} style={styles.text}>
              {(isCharacter ? character : creator)?.nickname}:{' '}
              {inBrief(wordsOf(content ?? '', character?.nickname ?? ''))}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    height: 340,
    marginHorizontal: 10,
    marginTop: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.outline,
    overflow: 'hidden',
  },
  failed: { borderColor: 'rgba(255,95,95,0.5)' },
  face: { flex: 1, gap: 6, padding: 12, paddingBottom: 54 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  besideMenu: { marginRight: 36 },
  title: { flexShrink: 1, fontSize: 16, fontWeight: '600', color: colors.text },
  badge: {
    flexShrink: 0,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 8,
    fontSize: 10,
    color: colors.text,
    backgroundColor: colors.surfaceBright,
  },
  meta: { fontSize: 11, color: colors.textSecondary },
  preview: { height: 138, marginTop: 'auto', gap: 6, justifyContent: 'flex-end' },
  faint: { opacity: 0.3 },
  bubble: {
    maxWidth: '85%',
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 10,
    backgroundColor: colors.scrim,
  },
  own: { alignSelf: 'flex-end', backgroundColor: colors.surfaceBright },
  text: { fontSize: 12, lineHeight: 16, color: colors.text },
  footer: {
    position: 'absolute',
    left: 12,
    right: 12,
    bottom: 12,
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  button: { height: 30, gap: 4, paddingHorizontal: 12, backgroundColor: colors.surfaceHigh },
  veil: { position: 'absolute', inset: 0, backgroundColor: colors.shade },
  untouched: { pointerEvents: 'none' },
  menu: { position: 'absolute', top: 10, right: 10, borderRadius: 15, backgroundColor: colors.shade },
});
