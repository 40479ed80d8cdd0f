import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useUserAction } from '#/account/useUserAction';
import { useTranslation } from '#/i18n/useTranslation';
import { cutText } from '#/lib/cutText';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { AgeRange, LONGEST_NAME, UserGender } from '#/net/appConstants';
import { logFailure } from '#/net/logFailure';
import type { Gender } from '#/net/types';
import { updateUserRegisterProfile } from '#/net/userApi';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { ChoicePills } from '#/ui/controls/ChoicePills';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { WexlyDrawer } from '#/ui/overlays/WexlyDrawer';
import { colors } from '#/ui/theme/colors';
import { showToast } from '#/ui/toasts/showToast';
import { claimInvitationGems } from '#/wallet/claimInvitationGems';
import { getCheckInvitationCode } from '#/wallet/walletApi';
import { homeGenderFromUserGender } from './homeGender';

const ACCENT = '#C75D4C';

/** The first thing that a new account meets: who is it? Only an answer leads on. */
export function ProfileSetupScreen() {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const { updateUserInfo } = useUserAction();
  const isCompleted = useUserStore((state) => !!state.basicRulesCompleted);
  // Another account, which the user has signed in with, may know them by a longer name.
  const [name, setName] = useState(() => cutText(useUserStore.getState().nickname ?? '', LONGEST_NAME));
  const [gender, setGender] = useState(() => useUserStore.getState().gender ?? '');
  const [age, setAge] = useState(() => String(useUserStore.getState().age ?? ''));
  const [invitationCode, setInvitationCode] = useState('');
  const [loading, start] = useOneAtATime();
  const [open, setOpen] = useState(true);

  const title = t('Personalize Your Wexly Experience');
  const toastError = (text2: string) => showToast({ type: 'error', text2 });

  async function saveProfile() {
    await updateUserRegisterProfile({
      gender: gender as Gender,
      nickname: name,
      basic_rules_completed: true,
      age: Number(age),
    });
    await new Promise<void>((resolve, reject) => {
      // The profile is what counts: whatever the refresh does after it may take long, or fail.
      const stop = useUserStore.subscribe((user) => user.basicRulesCompleted && resolve());
      updateUserInfo().then(resolve, reject).finally(stop);
    });
    useConfigPersistStore.getState().setGender(homeGenderFromUserGender(gender));
    setOpen(false);
    useAuthStore.getState().setShowFirstEnter(true);
  }

  async function claimInvitation() {
    try {
      if (![6, 8].includes(invitationCode.length)) throw new Error('Wrong length');
      const { is_valid } = await getCheckInvitationCode(invitationCode);
      if (!is_valid) throw new Error('Unknown code');
      await claimInvitationGems(invitationCode);
      // The profile may have failed: the next try must not bring the same code.
      setInvitationCode('');
    } catch (error) {
      logFailure('Error claiming an invitation:', error);
      toastError(t('Invalid invitation code'));
    }
  }

  async function handleSubmit() {
    if (!name || !gender) {
      toastError(t('Please complete all required fields'));
      return;
    }
    try {
      await saveProfile();
    } catch (error) {
      logFailure('Error saving the profile:', error);
      toastError(t('Failed to update profile'));
    }
    if (invitationCode) await claimInvitation();
  }

  return (
    <WexlyDrawer
      open={open && !isCompleted}
      title={title}
      header={
        <Text role="heading" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      }
      fullScreen={false}
      height={552}
      blur
      backgroundGradient
      safeArea={false}
      disableClose
      canSwipeDown={false}
      contentStyle={[styles.body, { paddingBottom: bottom + 16 }]}
    >
      <Text style={styles.notice}>
        {t("Create a unique nickname that represents you. It's how the others will know and remember you")}
      </Text>
      <View style={styles.row}>
        <Text style={styles.label}>{t('Name')}</Text>
        <View style={styles.rest}>
          <WexlyInput
            value={name}
            onChangeText={setName}
            placeholder={t('Name')}
            aria-label={t('Name')}
            maxLength={LONGEST_NAME}
            autoComplete="nickname"
            returnKeyType="done"
            style={styles.field}
          />
        </View>
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>{t('My Gender')}</Text>
        <Pills label={t('My Gender')} choices={UserGender} chosen={gender} onChoose={setGender} />
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>{t('Age (Optional)')}</Text>
        <Pills label={t('Age (Optional)')} choices={AgeRange} chosen={age} onChoose={setAge} />
      </View>
      <Text style={styles.label}>{t('Enter invitation code to earn gems (Optional)')}</Text>
      <WexlyInput
        value={invitationCode}
        onChangeText={setInvitationCode}
        placeholder={t('6 or 8 digits code')}
        aria-label={t('Enter invitation code to earn gems (Optional)')}
        maxLength={8}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        style={styles.field}
      />
      <WexlyButton
        text={t('Confirm')}
        primaryColor={ACCENT}
        block
        loading={loading}
        onPress={() => start(handleSubmit)}
        style={styles.button}
        textStyle={styles.buttonText}
      />
    </WexlyDrawer>
  );
}

const Pills = (
  props: Pick<Parameters<typeof ChoicePills>[0], 'label' | 'choices' | 'chosen' | 'onChoose'>,
) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    style={styles.pills}
    contentContainerStyle={styles.pillsEnd}
  >
    <ChoicePills {...props} color={ACCENT} />
  </ScrollView>
);

const SIDE = 20;

const styles = StyleSheet.create({
  title: {
    paddingHorizontal: SIDE,
    paddingTop: 20,
    paddingBottom: 10,
    fontSize: 18,
    fontWeight: '600',
    color: colors.text,
  },
  body: { flexGrow: 1, gap: 10, paddingHorizontal: SIDE },
  notice: { fontSize: 12, lineHeight: 17, color: colors.textMuted },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { fontSize: 14, color: 'rgba(255, 255, 255, 0.9)' },
  rest: { flex: 1 },
  // What doesn't fit runs out of the drawer's edge.
  pills: { flex: 1, marginRight: -SIDE },
  pillsEnd: { paddingRight: SIDE },
  field: { height: 48, fontSize: 16, lineHeight: 20 },
  button: { height: 50, marginTop: 'auto', borderRadius: 30 },
  buttonText: { color: colors.text, fontWeight: '600' },
});
