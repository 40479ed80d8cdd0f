import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import Link from 'lucide-react-native/icons/link-2';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import type { Plot } from '#/character/memory/types';
import { RoundPicture } from '#/character/RoundPicture';
import { wordsOf } from '#/chat/text/wordsOf';
import { ReviewStage } from '#/create/ReviewStage';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import { recordsOf } from '#/lib/shapes';
import { transformImage } from '#/media/transformImage';
import type { CharacterInfo, CreatorInfo } from '#/net/types';
import { Icon } from '#/ui/icons/Icon';
import { formatTimestampToAMPMTime } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  plot: Plot;
  character?: CharacterInfo;
  creator?: CreatorInfo;
  onPress: () => void;
}

/** A memory in a character's list, with its first messages. */
export function PlotItem({ plot, character, creator, onPress }: Props) {
  const { t } = useTranslation();
  const isVeiled = useConfigPersistStore((state) => !state.nsfw) && plot.nsfw;
  const messages = recordsOf(plot.messages);
  const creatorName = creator?.nickname || t('Unknown');

  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[styles.card, plot.review_stage === ReviewStage.Failed ? styles.failed : styles.raised]}
    >
      {!!character?.image_url && (
        <Image
          source={transformImage(character.image_url)}
          placeholder={require('#/assets/images/default-avatar.png')}
          contentPosition="top"
          cachePolicy="disk"
          style={StyleSheet.absoluteFill}
        />
      )}
      <LinearGradient
        colors={[colors.scrim, 'rgba(0, 0, 0, 0.1)', colors.scrimDense]}
        locations={[0, 0.3, 1]}
        style={StyleSheet.absoluteFill}
      />
      {isVeiled && <View style={[StyleSheet.absoluteFill, styles.veil]} />}

      <View style={styles.row}>
        <Text numberOfLines={1} style={styles.title}>
          {plot.title}
        </Text>
        {plot.nsfw && <Text style={styles.badge}>18+</Text>}
        {!plot.is_public && <Text style={styles.badge}>{t('Private')}</Text>}
      </View>
      <Text numberOfLines={1} style={styles.origin}>
        {`@${creatorName} | ${formatTimestampToAMPMTime(Number(plot.created_at))}`}
      </Text>

      <View style={[styles.row, styles.faces]}>
        <RoundPicture address={character?.face_url} size={22} />
        <Icon icon={Link} size={s(14)} />
        <RoundPicture address={creator?.avatar_url} size={22} />
      </View>
      <View style={[styles.previews, isVeiled && styles.faded]}>
        {messages.slice(0, 3).map(({ sequence, sender_type, content }) => {
          const isCharacter = sender_type === 'character';
          return (
            <View key={sequence} style={[styles.bubble, isCharacter ? styles.left : styles.right]}>
              <Text numberOfLines={2} style={styles.said}>
                <Text style={styles.speaker}>{isCharacter ? character?.nickname : creatorName}: </Text>
                {inBrief(wordsOf(content ?? '', character?.nickname ?? ''))}
              </Text>
            </View>
          );
        })}
      </View>
      <Text style={[styles.badge, styles.count]}>
        {t('{{count}} Messages >', { count: messages.length })}
      </Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  card: {
    minHeight: 340,
    marginHorizontal: 10,
    marginBottom: 8,
    padding: 14,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: colors.panel,
  },
  raised: { boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)' },
  failed: { borderWidth: 1, borderColor: 'rgba(255, 95, 95, 0.6)' },
  veil: { backgroundColor: colors.shade },
  faded: { opacity: 0.3 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { ...textStyles.title, flexShrink: 1 },
  badge: {
    flexShrink: 0,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 12,
    fontSize: 11,
    color: colors.text,
    backgroundColor: colors.surfaceBright,
  },
  origin: { marginTop: 4, fontSize: 12, color: colors.textSecondary },
  faces: { marginTop: 'auto', marginBottom: 8 },
  previews: { minHeight: 138, gap: 6 },
  bubble: { maxWidth: '90%', paddingHorizontal: 10, paddingVertical: 5, borderRadius: 10 },
  left: { alignSelf: 'flex-start', backgroundColor: colors.scrim },
  right: { alignSelf: 'flex-end', backgroundColor: 'rgba(90, 90, 90, 0.85)' },
  said: { fontSize: 12, lineHeight: 16, color: colors.textSecondary },
  speaker: { color: colors.text },
  count: { alignSelf: 'flex-end', marginTop: 8, paddingHorizontal: 12, paddingVertical: 6, fontSize: 12 },
});
