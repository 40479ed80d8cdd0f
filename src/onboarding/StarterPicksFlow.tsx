import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { loginSoftIn } from '#/login/loginAnimations';
import { BackButton } from '#/ui/controls/BackButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { CharacterSelectionStep } from './CharacterSelectionStep';
import { Crossfade } from './Crossfade';
import { MARGIN } from './getTagGridLayout';
import { OrientationStep } from './OrientationStep';
import { TagSelectionStep } from './TagSelectionStep';
import { useStarterPicksFlow } from './useStarterPicksFlow';

const steps = ['orientation', 'tags', 'characters'] as const;

const titles = {
  orientation: i18nKey('What kind of characters are you into?'),
  tags: i18nKey('What type of characters are you into? Pick a tag that interests you.'),
  characters: i18nKey('Pick a character you like and start chatting.'),
};

const contentEntrance = {
  orientation: loginSoftIn(210, 260, 10),
  tags: loginSoftIn(0, 260, 10),
  // It does not rise: the tapped tag's picture flies from where the tag stood.
  characters: loginSoftIn(0, 260, 0),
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
      // It lies between the login screen and Home, which nobody new has seen yet.
      animationType="fadeOut"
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

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Image
        source={require('#/assets/images/blur-bg.png')}
        style={StyleSheet.absoluteFill}
        contentFit="fill"
        priority="high"
      />
      <View style={styles.header}>
        {step === 'orientation' || loading ? (
          <View />
        ) : (
          <BackButton key={step} onPress={flow.handleBack} style={styles.back} />
        )}
        <Pressable role="button" hitSlop={12} disabled={loading} onPress={flow.handleSkip}>
          <Text style={styles.skip}>{t('Skip')}</Text>
        </Pressable>
      </View>

      <Crossfade id={step} entrance={loginSoftIn(20, 220, 4)} leaving={180}>
        <View
          role="progressbar"
          aria-valuemin={0}
          aria-valuemax={steps.length}
          aria-valuenow={number}
          style={styles.progress}
        >
          {steps.map((name, i) => (
            <View key={name} style={[styles.segment, i < number && styles.reached]} />
          ))}
        </View>
      </Crossfade>
      <Crossfade id={step} entrance={loginSoftIn(step === 'characters' ? 300 : 20, 220, 4)} leaving={180}>
        <Text role="heading" style={[styles.title, step === 'orientation' && styles.largeTitle]}>
          {t(titles[step])}
        </Text>
      </Crossfade>

      <Crossfade id={step} entrance={contentEntrance[step]} leaving={180} style={styles.content}>
        {step === 'orientation' && (
          <OrientationStep selected={flow.orientation} onSelect={flow.selectOrientation} />
        )}
        {step === 'tags' && (
          <TagSelectionStep
            tags={flow.tags}
            isLoading={flow.isLoadingTags}
            pendingTagId={flow.pendingTagId}
            onSelectTag={({ tagId, sourceRect }) => flow.handleEnterCharacters(tagId, sourceRect)}
          />
        )}
        {step === 'characters' && (
          <CharacterSelectionStep
            tags={flow.tags}
            selectedTagId={flow.selectedTagId}
            onSelectTag={flow.handleSwitchTagInCharacterStep}
            characters={flow.characters}
            isLoading={flow.isLoadingCharacters}
            activeCharacterIndex={flow.activeCharacterIndex}
            selectedCharacterId={flow.selectedCharacterId}
            onSelectCharacter={flow.handleSelectCharacter}
            onCharacterIndexChange={flow.handleCharacterIndexChange}
            firstCardFromTagRef={flow.firstCardFromTagRef}
            firstCardTransitionToken={flow.firstCardTransitionToken}
            onVisibleTagIdsChange={flow.handleVisibleTagIdsChange}
          />
        )}
      </Crossfade>

      <Crossfade id={step} entrance={loginSoftIn(330, 220, 6)} leaving={130}>
        {step !== 'tags' && (
          <View style={[styles.footer, { paddingBottom: bottom + 16 }]}>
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
          </View>
        )}
      </Crossfade>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { width: '100%', height: '100%', paddingHorizontal: MARGIN, overflow: 'hidden' },
  header: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // Its sign begins where the texts do.
  back: { marginLeft: -4 },
  skip: { fontSize: 14, color: colors.textSecondary },
  progress: { flexDirection: 'row', gap: 6, marginTop: 4 },
  segment: { flex: 1, height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.15)' },
  reached: { backgroundColor: '#D26560' },
  title: { marginVertical: 16, fontSize: 18, lineHeight: 24, fontWeight: '600', color: colors.text },
  largeTitle: { marginTop: 24, fontSize: 28, lineHeight: 34, fontWeight: '700' },
  content: { flex: 1 },
  footer: { paddingTop: 8, gap: 12 },
  hint: { fontSize: 12, textAlign: 'center', color: colors.textSoft },
  button: { height: 48 },
  buttonText: { color: colors.text, fontWeight: '600' },
});
