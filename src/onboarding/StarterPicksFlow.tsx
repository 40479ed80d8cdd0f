import { Image } from 'expo-image';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { loginSoftIn, loginSoftOut } from '#/account/login/loginAnimations';
import { useTranslation } from '#/i18n/useTranslation';
import BaseModal from '#/ui/BaseModal';
import { colors } from '#/ui/colors';
import { Icon } from '#/ui/Icon';
import { WexlyButton } from '#/ui/WexlyButton';
import { CharacterSelectionStep } from './CharacterSelectionStep';
import { MARGIN } from './getTagGridLayout';
import { OrientationStep } from './OrientationStep';
import { TagSelectionStep } from './TagSelectionStep';
import { useStarterPicksFlow } from './useStarterPicksFlow';

const steps = ['orientation', 'tags', 'characters'] as const;

const titles = {
  orientation: 'What kind of characters are you into?',
  tags: 'What type of characters are you into? Pick a tag that interests you.',
  characters: 'Pick a character you like and start chatting.',
};

/** Leads a new user from an empty account through an orientation, a tag and a character into a first chat. */
export function StarterPicksFlow() {
  const { t } = useTranslation();
  const flow = useStarterPicksFlow();
  return (
    <BaseModal
      open={flow.open}
      needFocus
      portalName="StarterPicksFlow"
      portalHostName="StarterPicksFlow"
      backgroundColor={colors.base}
      aria-label={t(titles[flow.step])}
    >
      <StarterPicks {...flow} />
    </BaseModal>
  );
}

function StarterPicks({ step, loading, ...flow }: ReturnType<typeof useStarterPicksFlow>) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const number = steps.indexOf(step) + 1;
  const titleDelay = step === 'characters' ? 300 : 20;

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Image
        source={require('#/assets/images/blur-bg.png')}
        style={StyleSheet.absoluteFill}
        contentFit="fill"
        priority="high"
      />
      <View style={styles.header}>
        {step === 'orientation' ? (
          <View />
        ) : (
          <Pressable
            role="button"
            aria-label={t('Back')}
            hitSlop={8}
            disabled={loading}
            onPress={flow.handleBack}
            style={loading && styles.hidden}
          >
            <Icon icon={ChevronLeft} />
          </Pressable>
        )}
        <Pressable role="button" hitSlop={12} disabled={loading} onPress={flow.handleSkip}>
          <Text style={styles.skip}>{t('Skip')}</Text>
        </Pressable>
      </View>

      <Animated.View
        key={`${step} progress`}
        exiting={loginSoftOut(0, 180)}
        role="progressbar"
        aria-valuemin={0}
        aria-valuemax={steps.length}
        aria-valuenow={number}
        style={[styles.progress, loginSoftIn(20, 220, 4)]}
      >
        {steps.map((name, i) => (
          <View key={name} style={[styles.segment, i < number && styles.reached]} />
        ))}
      </Animated.View>
      <Animated.View
        key={`${step} title`}
        exiting={loginSoftOut(0, 180)}
        style={loginSoftIn(titleDelay, 220, 4)}
      >
        <Text role="heading" style={[styles.title, step === 'orientation' && styles.largeTitle]}>
          {t(titles[step])}
        </Text>
      </Animated.View>

      <Animated.View
        key={`${step} content`}
        exiting={loginSoftOut(0, 180)}
        style={[styles.content, loginSoftIn(step === 'orientation' ? 210 : 0, 260, 10)]}
      >
        {step === 'orientation' && (
          <OrientationStep selected={flow.orientation} onSelect={flow.selectOrientation} />
        )}
        {step === 'tags' && (
          <TagSelectionStep
            tags={flow.tags}
            isLoading={flow.isLoadingTags}
            onSelectTag={({ tagId, sourceRect }) => flow.handleEnterCharacters(tagId, sourceRect)}
          />
        )}
        {step === 'characters' && (
          <CharacterSelectionStep
            tags={flow.tags}
            selectedTagId={flow.selectedTagId}
            onSelectTag={flow.handleSwitchTagInCharacterStep}
            characters={flow.characters}
            activeCharacterIndex={flow.activeCharacterIndex}
            selectedCharacterId={flow.selectedCharacterId}
            onSelectCharacter={flow.handleSelectCharacter}
            onCharacterIndexChange={flow.handleCharacterIndexChange}
            firstCardFromTagRef={flow.firstCardFromTagRef}
            firstCardTransitionToken={flow.firstCardTransitionToken}
            onVisibleTagIdsChange={flow.handleVisibleTagIdsChange}
          />
        )}
      </Animated.View>

      {step !== 'tags' && (
        <Animated.View
          exiting={loginSoftOut(0, 130)}
          style={[styles.footer, { paddingBottom: bottom + 16 }, loginSoftIn(330, 220, 6)]}
        >
          {step === 'characters' && (
            <Text style={styles.hint}>{t('Tap a card to pick your character.')}</Text>
          )}
          <WexlyButton
            text={t(step === 'orientation' ? 'Continue' : 'Start Chatting')}
            block
            loading={loading}
            disabled={!flow.canContinue}
            onPress={flow.handlePrimaryPress}
            style={styles.button}
            textStyle={flow.canContinue && styles.buttonText}
          />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', paddingHorizontal: MARGIN, overflow: 'hidden' },
  header: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  hidden: { opacity: 0 },
  skip: { fontSize: 14, color: 'rgba(255, 255, 255, 0.7)' },
  progress: { flexDirection: 'row', gap: 6, marginTop: 4 },
  segment: { flex: 1, height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.15)' },
  reached: { backgroundColor: '#D26560' },
  title: { marginVertical: 16, fontSize: 18, lineHeight: 24, fontWeight: '600', color: 'white' },
  largeTitle: { marginTop: 24, fontSize: 28, lineHeight: 34, fontWeight: '700' },
  content: { flex: 1 },
  footer: { paddingTop: 8, gap: 12 },
  hint: { fontSize: 12, textAlign: 'center', color: 'rgba(255, 255, 255, 0.6)' },
  button: { height: 48 },
  buttonText: { color: 'white', fontWeight: '600' },
});
