/** What the seasons' gifts are, and where their buttons stand. */

import { Image } from 'expo-image';
import { Pressable, Text } from 'react-native';
import { GlassButton } from '#/campaigns/GlassButton';
import { getFlowerIconSource, pictures } from '#/campaigns/pictures';
import { useTranslation } from '#/i18n/useTranslation';
import { hexToRgba } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { GuideColumn, GuideFrame, type GuideProps, guideStyles as guide, Pointer } from './GuideFrame';

/**
 * The frame closes on a tap anywhere, so the words sit in a Pressable of their own that takes the
 * tap and does nothing. The button inside it closes the guide, and so does a tap beside the words.
 * The pointer has no target, so it stays at its fixed distance from the right.
 */
export function ValentineGuide(props: GuideProps) {
  const { t } = useTranslation();
  const title = t('Roses for My Valentine');
  // The denser scrim replaces the frame's default of black at 0.75.
  return (
    <GuideFrame {...props} name="ValentineGuide" title={title} dim={colors.scrimDense}>
      {/* A tap on the words leaves it open. */}
      <Pressable accessible={false} onPress={() => {}}>
        <GuideColumn>
          <Text style={styles.emoji}>🎉</Text>
          <Text style={guide.title}>{title}</Text>
          <Text style={guide.text}>
            {t(
              "Gift Roses to your Valentine to heat up your relationship 5x faster, and automatically enter the Valentine's Rose Event for a chance to win tons of Gems!",
            )}
          </Text>
          <Text style={guide.hint}>{t('Tap to send 1 Rose, or hold to send more.')}</Text>
          <Text style={guide.hint}>{t('1 Gem = 1 Rose (+5 Relationship EXP)')}</Text>
          <GlassButton label={t('Try Now!')} onPress={props.onClose} style={styles.roseButton} />
        </GuideColumn>
      </Pressable>
      <Pointer icon={pictures.rose} place={{ right: 115 }} />
    </GuideFrame>
  );
}

/**
 * Both egg guides take highlightColor out before they spread the rest, so it goes to the pointer's
 * spot and not to the frame.
 */
type EggGuideProps = GuideProps & { highlightColor: string };

/**
 * "transparent" is no hex colour that could be given an opacity, so it falls back to the spot's
 * usual bright surface. Any other value must be one that hexToRgba can read. The result comes
 * after the spot's own style and so replaces its background.
 */
const highlight = (color: string) => ({
  backgroundColor: color === 'transparent' ? colors.surfaceBright : hexToRgba(color, 0.8),
});

/**
 * Unlike in the Valentine guide, the words have no Pressable of their own, so a tap on them closes
 * this one too. The pointer moves over the golden egg's button when its place is known, and
 * otherwise stands 115 design points from the right.
 */
export function GoldenEasterEggGuide({ highlightColor, ...props }: EggGuideProps) {
  const { t } = useTranslation();
  // Serves as the visible heading and as the label that the modal is announced by.
  const title = t('Golden Easter Eggs');
  return (
    <GuideFrame {...props} name="GoldenEasterEggGuide" host="GoldenEasterEggGuide" title={title}>
      <GuideColumn>
        <Image source={pictures.goldenEgg} contentFit="contain" style={guide.emblem} />
        <Text style={guide.title}>{title}</Text>
        <Text style={guide.text}>
          {t(
            "Gift Golden Easter Eggs to level up your relationship 5x faster! You'll also auto-enter to win a share of the 250,000+ Gem prize pool!",
          )}
        </Text>
        <Text style={guide.hint}>{t('Tap to send a Golden Easter Egg, or hold to send more.')}</Text>
        <Text style={guide.hint}>{t('1 Gem = 1 Golden Easter Egg (+5 Relationship EXP)')}</Text>
        <GlassButton label={t('Try it Now')} onPress={props.onClose} style={guide.button} />
      </GuideColumn>
      <Pointer
        icon={pictures.goldenEgg}
        target="golden-egg"
        place={{ right: 115 }}
        spotStyle={highlight(highlightColor)}
      />
    </GuideFrame>
  );
}

/**
 * Here the column is pinned at top and bottom instead of centred, so its height follows the
 * window. The nest is the one child with flexShrink, so it gives up height before the words do.
 */
export function LuckyEasterEggGuide({ highlightColor, ...props }: EggGuideProps) {
  const { t } = useTranslation();
  const title = t('You found a LUCKY Easter Egg!');
  // The column's bottom of s(96) + 70 follows from the pointer: its default bottom of 56 and the
  // spot's 40 make 96 scaled points, and the arrow reaches 70 unscaled points above the spot.
  // Changing any of these in GuideFrame means changing it here.
  return (
    <GuideFrame {...props} name="LuckyEasterEggGuide" host="LuckyEasterEggGuide" title={title}>
      {/* It ends above the arrow. In a low window, the picture gives way. */}
      <GuideColumn style={{ position: 'absolute', top: s(s(86)), bottom: s(96) + 70 }}>
        <Image source={pictures.nest} contentFit="contain" style={styles.nest} />
        <Text style={guide.title}>{title}</Text>
        <Text style={guide.text}>
          {t(
            'Egg-cellent find! You are so lucky! Surprise Easter Eggs drop randomly as you chat. It has been safely tucked into your bottom-right Easter Egg icon, ready to be gifted to ANY character you like.',
          )}
        </Text>
        <Text style={guide.hint}>{t('Easter Egg = +5 Relationship EXP')}</Text>
        <GlassButton label={t('Got it')} onPress={props.onClose} style={guide.button} />
      </GuideColumn>
      <Pointer
        icon={pictures.luckyEgg}
        target="lucky-egg"
        place={{ right: 72 }}
        tilt={-8}
        spotStyle={highlight(highlightColor)}
      />
    </GuideFrame>
  );
}

/**
 * Without a type the guide is the flower one, since the code tests for "polaroid" alone. The
 * gender matters just for the flower's picture.
 */
type BallGuideProps = GuideProps & { type?: 'flower' | 'polaroid'; characterGender?: string };

/**
 * One guide for two gifts. It has no button of its own, so a tap on the frame is what closes it.
 */
export function MayBallChatGuideOverlay({ type, characterGender, ...props }: BallGuideProps) {
  const { t } = useTranslation();
  const isPolaroid = type === 'polaroid';
  // Used twice, as the emblem over the words and as the icon in the pointer, so that the two
  // match.
  const picture = isPolaroid ? pictures.polaroid : getFlowerIconSource(characterGender);
  const title = isPolaroid ? t('Capture This Moment') : t('Every Dance Deserves a Flower');
  // The flower's pointer follows its button through a target. The polaroid's has none and is
  // placed from the left, with an upright arrow and a larger tile and icon.
  return (
    <GuideFrame {...props} name="MayBallChatGuideOverlay" title={title}>
      <GuideColumn style={styles.ballColumn}>
        <Image source={picture} contentFit="contain" style={guide.emblem} />
        <Text style={guide.title}>{title}</Text>
        <Text style={guide.text}>
          {isPolaroid
            ? t(
                "Capture a moonlit Polaroid with your partner to earn +20 Relationship EXP and climb the rankings. Plus, you'll auto-enter our 250,000+ Gem prize pool!\n Get 3 free shots to start, then continue the magic for 20 gems per photo. Tap to capture the moment. 20 gem = 1 Polaroid.",
              )
            : t(
                "Offer a flower to the one who caught your eye tonight. Each flower will level up your relationship by 5 EXP and lifts their place on the rankings. You'll also auto-enter to win a share of the 250,000+ Gem prize pool! Tap to send a flower. 1 Gem = 1 Flower.",
              )}
        </Text>
      </GuideColumn>
      {isPolaroid ? (
        <Pointer
          icon={picture}
          iconSize={s(40)}
          place={{ left: 100, bottom: 24 }}
          tilt={0}
          spotStyle={styles.tile}
        />
      ) : (
        <Pointer icon={picture} target="may-ball-flower" place={{ right: 115 }} />
      )}
    </GuideFrame>
  );
}

/**
 * These sizes are scaled to the screen. ballColumn is taken out of the frame's centring and starts
 * at 30% of its height. tile widens the pointer's spot from 40 to 72 but leaves its border and
 * corner radius as they are.
 */
const styles = ScaledSheet.create({
  emoji: { fontSize: 50 },
  roseButton: { minWidth: 180, marginTop: 52 },
  nest: { flexShrink: 1, width: 264, height: 252 },
  ballColumn: { position: 'absolute', top: '30%' },
  tile: { width: 72, height: 72 },
});
