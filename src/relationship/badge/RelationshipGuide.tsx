import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useTranslation } from '#/i18n/useTranslation';
import { RELATIONSHIP_GUIDE_DATE } from '#/net/appConstants';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { inSeries } from '#/platform/touch/quickTaps';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useUserStore } from '#/stores/useUserStore';
import { Backdrop } from '#/ui/overlays/Backdrop';
import BaseModal from '#/ui/overlays/BaseModal';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';

interface Partner {
  characterId: string;
  face: string;
  nickname: string;
}

type Props = Partner & { open: boolean; onClose: () => void };

/** Introduces the relationship, once, over the user's first chat. */
export function RelationshipGuide({ open, onClose, ...partner }: Props) {
  const { t } = useTranslation();
  // An id is the time of registration in nanoseconds.
  const isNewcomer = useUserStore(({ userId }) => Number(userId) / 1_000_000 >= RELATIONSHIP_GUIDE_DATE);
  // In a low window the words would run into the arrow.
  const marginTop = Math.max(0, 720 - useAppWindow().height);
  const title = t('Exclusive Relationship Unlocked! ');

  return (
    <BaseModal portalName="RelationshipGuide" open={open} onClose={onClose} aria-label={title} needFocus>
      <Backdrop ref={inSeries('guides')} color={colors.scrimDense} onPress={onClose} />
      <Chip {...partner} />
      <View style={styles.arrow}>
        <Svg width={70} height={90} viewBox="0 0 70 90" fill="none" stroke="white" strokeWidth={2}>
          <Path d="M6 6C0 40 40 50 38 32 36 16 8 44 62 80M46 80l16 0-5-15" strokeLinecap="round" />
        </Svg>
      </View>
      <View style={[styles.block, { marginTop }]}>
        <Text style={styles.emoji}>🎉</Text>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.paragraph}>
          {isNewcomer
            ? t(
                "Every interaction with this character will strengthen your bond and unlock unique memories and rewards. You can always check your progress and rewards on the character's main page. More ways to grow your relationship are coming soon.",
              )
            : t(
                "Your bond with this character will now grow through every interaction, unlocking more special rewards and experiences along the way. You can always check your progress and rewards on the character's main page. More ways to grow your relationship are coming soon.",
              )}
        </Text>
        <Pressable ref={inSeries('guides')} role="button" onPress={onClose} style={styles.button}>
          <Text style={styles.buttonText}>{t('Try Now !')}</Text>
        </Pressable>
      </View>
    </BaseModal>
  );
}

/** The header's pill once more, in the light. */
function Chip({ characterId, face, nickname }: Partner) {
  const { level, levelColor, levelImage } = useCharRelationshipStats(characterId);
  const width = Math.max(`LV${level ?? 0}`.length * 7 + 3, 20);
  return (
    <View style={styles.chip}>
      <Image source={face} style={styles.face} />
      <Text numberOfLines={1} style={styles.name}>
        {maskTextWithPlatform(nickname)}
      </Text>
      <Image source={levelImage} style={styles.emblem} />
      <Text style={[styles.level, { width, color: levelColor }]}>LV{level}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    position: 'absolute',
    top: 50,
    left: 40,
    maxWidth: 160,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: 30,
    backgroundColor: colors.surfaceBright,
    pointerEvents: 'none',
  },
  face: { width: 24, height: 24, borderRadius: 12 },
  name: { flexShrink: 1, fontSize: 12, color: colors.text },
  emblem: { width: 16, height: 16 },
  level: { fontFamily: 'RobotoBoldItalic', fontSize: 12, lineHeight: 16 },
  arrow: { position: 'absolute', top: 105, transform: [{ rotate: '170deg' }], pointerEvents: 'none' },
  block: { maxWidth: 350, marginHorizontal: 20, alignItems: 'center' },
  emoji: { fontSize: 50, color: colors.text },
  title: { fontSize: 20, color: colors.text, textAlign: 'center', marginVertical: 12 },
  paragraph: {
    width: 300,
    maxWidth: '100%',
    fontSize: 13,
    lineHeight: 20,
    color: 'rgba(255, 255, 255, 0.8)',
    textAlign: 'center',
  },
  button: {
    minWidth: 168,
    minHeight: 44,
    marginTop: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1.5,
    borderColor: 'white',
    backgroundColor: colors.shade,
  },
  buttonText: { fontSize: 15, color: colors.text },
});
