/** What rewards look like in the conversation. Their sizes are fixed; a narrow window only takes from the width. */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImageAuto } from '#/media/transformImage';
import { VectorAnimation } from '#/media/VectorAnimation';
import { art } from '#/relationship/art';
import { relationshipAccent } from '#/relationship/levelLook';
import { gemsInCode } from '#/relationship/rewardCodes';
import { GemIcon } from '#/ui/icons/GemIcon';
import { Icon } from '#/ui/icons/Icon';
import { fadeIn } from '#/ui/theme/fadeIn';
import { cardGrounds } from './cardGrounds';

export interface CardProps {
  onPress: () => void;
  /** The character's picture, for the cards that show it. */
  imageUrl: string;
}

export function LetterCard({ imageUrl, onPress }: CardProps) {
  const { t } = useTranslation();
  return (
    <Card
      text={t('They wrote something to you')}
      textColor={relationshipAccent}
      ground={cardGrounds.letter}
      box={{ width: 280, height: 99, paddingLeft: 74 }}
      onPress={onPress}
    >
      <Photo imageUrl={imageUrl} left={10} top={12} turn={-6} />
    </Card>
  );
}

export function ExclusiveMemoryCard({ imageUrl, onPress }: CardProps) {
  const { t } = useTranslation();
  return (
    <Card
      text={t('A shared memory is now yours')}
      ground={cardGrounds.album}
      box={{ width: 309, height: 98, paddingLeft: 98 }}
      onPress={onPress}
    >
      <Photo imageUrl={imageUrl} left={10} top={11} turn={-10} />
      <Photo imageUrl={imageUrl} left={20} top={11} turn={-2} />
      <Photo imageUrl={imageUrl} left={30} top={14} turn={15} />
    </Card>
  );
}

export function InnerMonologueCard({ onPress }: CardProps) {
  const { t } = useTranslation();
  return (
    <Card
      text={t('Peek at their inner thoughts')}
      ground={cardGrounds.monologue}
      box={{ width: 277, height: 80, paddingLeft: 75 }}
      onPress={onPress}
    >
      <Image source={art.monologue} style={styles.icon} />
    </Card>
  );
}

export function PastEventsCard({ onPress }: CardProps) {
  const { t } = useTranslation();
  return (
    <Card
      text={t('A past event has been revealed')}
      ground={cardGrounds.pastEvent}
      box={{ width: 293, height: 80, paddingLeft: 68 }}
      onPress={onPress}
    >
      <Image source={art.pastEvent} style={styles.icon} />
    </Card>
  );
}

export function DreamCard({ onPress }: CardProps) {
  const { t } = useTranslation();
  return (
    <Card
      text={t('You caught a glimpse of their dream')}
      ground={cardGrounds.dream}
      box={{ width: 327, height: 80, paddingLeft: 72 }}
      onPress={onPress}
    >
      <Image source={art.dream} style={styles.icon} />
    </Card>
  );
}

export function HeartMomentVideoCard({ onPress }: CardProps) {
  const { t } = useTranslation();
  return (
    <Card
      text={t('You unlocked a special episode together!')}
      ground={cardGrounds.episode}
      box={{ width: 309, height: 82, paddingLeft: 82 }}
      onPress={onPress}
    >
      <Image source={art.episode} style={styles.episode} />
    </Card>
  );
}

/** `num` is the reward's code. */
export function GemCard({ num }: { num?: string }) {
  const { t } = useTranslation();
  return (
    <Ground colors={cardGrounds.gems} style={styles.gems}>
      <GemIcon size={40} />
      <Text style={[styles.text, styles.shrinking]}>
        {t('You received {{expr}} Gems', { expr: gemsInCode(num) })}
      </Text>
    </Ground>
  );
}

/** A surprise box that is still closed. */
export function MysteryCard({ onPress }: Pick<CardProps, 'onPress'>) {
  const { t } = useTranslation();
  return (
    <Animated.View style={[styles.frame, fadeIn(200)]}>
      <TouchableOpacity role="button" activeOpacity={0.85} onPress={onPress} style={styles.box}>
        <VectorAnimation source="MysteryCardAnimation" style={styles.boxAnimation} />
        <Text style={[styles.text, styles.boxText]}>
          {t('Relationship Mystery Rewards')}
          {'   '}
          <Text style={styles.action}>{t('Open')}</Text>
        </Text>
      </TouchableOpacity>
    </Animated.View>
  );
}

type GroundColors = [string, string];

interface Props {
  text: string;
  textColor?: string;
  ground: GroundColors;
  box: ViewStyle;
  onPress: () => void;
  /** The picture at the left. */
  children: ReactNode;
}

function Card({ text, textColor, ground, box, onPress, children }: Props) {
  const { t } = useTranslation();
  return (
    <TouchableOpacity role="button" activeOpacity={0.85} onPress={onPress} style={styles.frame}>
      <Ground colors={ground} style={box}>
        {children}
        <Text style={[styles.text, !!textColor && { color: textColor }]}>{text}</Text>
        <View style={styles.viewNow}>
          <Text style={[styles.text, styles.action]}>{t('View now')}</Text>
          <Icon icon={ChevronRight} size={16} color={relationshipAccent} />
        </View>
      </Ground>
    </TouchableOpacity>
  );
}

const Ground = (props: { colors: GroundColors; style: ViewStyle; children: ReactNode }) => (
  <LinearGradient
    {...props}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 1 }}
    style={[styles.ground, props.style]}
  />
);

const Photo = ({
  imageUrl,
  turn,
  ...corner
}: {
  imageUrl: string;
  left: number;
  top: number;
  turn: number;
}) =>
  imageUrl !== '' && (
    <Image
      source={transformImageAuto(imageUrl)}
      priority="high"
      cachePolicy="memory-disk"
      style={[styles.photo, corner, { transform: [{ rotate: `${turn}deg` }] }]}
    />
  );

const styles = StyleSheet.create({
  frame: { maxWidth: '100%' },
  ground: {
    maxWidth: '100%',
    justifyContent: 'center',
    gap: 6,
    paddingRight: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(243, 162, 49, 0.25)',
  },
  text: { fontSize: 14, lineHeight: 18, color: 'rgba(255, 255, 255, 0.9)' },
  shrinking: { flex: 1 },
  action: { color: relationshipAccent },
  viewNow: { flexDirection: 'row', alignItems: 'center' },
  icon: { position: 'absolute', left: 12, width: 48, height: 48 },
  episode: { position: 'absolute', left: 14, width: 58, height: 58 },
  photo: {
    position: 'absolute',
    width: 52,
    height: 74,
    borderRadius: 4,
    borderWidth: 1.5,
    borderColor: '#F8E9DA',
  },
  gems: { width: 284, height: 60, flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 10 },
  box: {
    width: 300,
    maxWidth: '100%',
    height: 58,
    marginTop: 14,
    justifyContent: 'center',
    paddingLeft: 68,
    borderRadius: 12,
    backgroundColor: 'rgba(30, 30, 30, 0.9)',
  },
  boxText: { fontSize: 13, paddingRight: 8 },
  boxAnimation: { position: 'absolute', left: 0, bottom: 0, width: 68, height: 72 },
});
