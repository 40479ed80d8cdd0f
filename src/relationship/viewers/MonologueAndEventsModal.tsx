import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { art } from '#/relationship/art';
import { CustomScrollView } from '#/ui/scrolling/CustomScrollView';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ContentViewer, type ViewerProps } from './ContentViewer';
import { FeedbackButtons } from './FeedbackButtons';
import { ViewerTip } from './ViewerWindow';

const looks = {
  inner_monologue: { title: i18nKey('What they truly feel'), corner: art.monologue },
  past_events: { title: i18nKey('A story from their past'), corner: art.pastEvent },
  dream: { title: i18nKey('Dream Fragments'), corner: art.dream },
};

/** A reward that is all words: a thought, a story from the past, or a dream. */
export function MonologueAndEventsModal({ type: given, ...reward }: ViewerProps & { type?: string }) {
  const { t } = useTranslation();
  const { height } = useAppWindow();
  const type = given === 'dream' || given === 'past_events' ? given : 'inner_monologue';
  const isDream = type === 'dream';
  const title = t(looks[type].title);

  return (
    <ContentViewer {...reward} type={type} title={title}>
      {({ pages, feedbackType }) => (
        <View style={styles.column}>
          <View style={styles.heading}>
            {isDream && (
              <LinearGradient
                colors={['rgba(140, 130, 230, 0)', 'rgba(140, 130, 230, 0.4)', 'rgba(140, 130, 230, 0)']}
                start={{ x: 0, y: 0 }}
                end={{ x: 1, y: 0 }}
                style={styles.haze}
              />
            )}
            <Text numberOfLines={2} style={styles.title}>
              {title}
            </Text>
          </View>
          <View style={[styles.box, { height: Math.round((height * 532) / 812) }]}>
            <LinearGradient colors={['rgba(67, 46, 60, 1)', 'rgba(61, 44, 41, 1)']} style={styles.paper}>
              <CustomScrollView showScrollbar contentContainerStyle={styles.words}>
                <Text style={styles.text}>{pages[0]?.content}</Text>
              </CustomScrollView>
            </LinearGradient>
            {isDream && (
              <View style={styles.vines}>
                <Image source={art.dreamVine} style={[styles.vine, styles.leftVine]} />
                <Image source={art.dreamVine} style={[styles.vine, styles.rightVine]} />
              </View>
            )}
            <Image source={looks[type].corner} style={styles.corner} />
          </View>
          {!isDream && (
            <FeedbackButtons {...reward} alignment="flex-end" initialFeedbackType={feedbackType} />
          )}
          <ViewerTip />
        </View>
      )}
    </ContentViewer>
  );
}

const styles = ScaledSheet.create({
  column: { flex: 1, justifyContent: 'center', gap: 20, paddingHorizontal: 24, paddingBottom: 20 },
  heading: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 40 },
  haze: { position: 'absolute', width: 214, height: 36 },
  title: { ...textStyles.large, textAlign: 'center' },
  box: { flexShrink: 1 },
  paper: { flex: 1, paddingTop: 32, paddingBottom: 24, paddingRight: 12, borderRadius: 12 },
  words: { paddingLeft: 24, paddingRight: 12 },
  text: { fontSize: 14, lineHeight: 22, color: 'rgba(255, 255, 255, 0.8)' },
  corner: { position: 'absolute', top: -24, right: -8, width: 48, height: 48 },
  vines: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  vine: { position: 'absolute', width: 64, height: 220 },
  leftVine: { left: -13, top: -14 },
  rightVine: { right: -13, bottom: -14, transform: [{ rotate: '180deg' }] },
});
