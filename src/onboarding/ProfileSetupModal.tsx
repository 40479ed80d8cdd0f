import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useSessionStore } from '#/account/useSessionStore';
import { useUserAction } from '#/account/useUserAction';
import { sendEvent } from '#/analytics/sendEvent';
import { findDefaultRoleCard } from '#/character/roleCard/defaultRoleCard';
import { formOfCard, personaOf } from '#/character/roleCard/editor/roleCardForm';
import { refreshRoleCards } from '#/character/roleCard/useRoleCard';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { LONGEST_NAME, UserGender } from '#/net/appConstants';
import { getProfileCardList, setProfileCard } from '#/net/catalogueApi';
import type { Gender } from '#/net/types';
import { useUserStore } from '#/stores/useUserStore';
import { ChoicePills } from '#/ui/controls/ChoicePills';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import BaseModal from '#/ui/overlays/BaseModal';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { colors } from '#/ui/theme/colors';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { homeGenderFromUserGender } from './homeGender';
import { PromptPanel } from './PromptPanel';

interface Props {
  open: boolean;
  /** The back button was pressed. */
  onClose: () => void;
  onCompleted?: () => void;
  onHistoryRefresh?: () => void;
}

/** In the first chat: what the characters call the user. It goes into the user's default role card. */
export function ProfileSetupModal({ open, onClose, onCompleted, onHistoryRefresh }: Props) {
  const { t } = useTranslation();
  const { updateUserInfo } = useUserAction();
  const nickname = useUserStore((state) => state.nickname ?? '');
  const knownGender = useUserStore((state) => state.gender ?? '');
  const [typed, setTyped] = useState<{ name?: string; gender?: string }>({});
  const { name = nickname, gender = knownGender } = typed;
  const [saving, start] = useOneAtATime();
  const canSubmit = !!name.trim() && !!gender && !saving;
  // Held until the next prompt takes over, or a guide would flash up between them.
  useGuideTurn(open || saving, 'first run');

  useEffect(() => {
    if (!open) return;
    setTyped({});
    sendEvent('information_collection_page_exposure');
  }, [open]);

  async function handleSubmit() {
    if (!canSubmit) return;
    try {
      await saveRoleCard(name.trim(), gender as Gender);
      const config = useConfigPersistStore.getState();
      if (!config.gender) config.setGender(homeGenderFromUserGender(gender));
      await updateUserInfo();
      void refreshRoleCards();
      onHistoryRefresh?.();
      useSessionStore.getState().triggerRefresh();
      onCompleted?.();
    } catch (error) {
      toastFailure(error, i18nKey('Failed to update profile'));
    }
  }

  return (
    <BaseModal
      open={open}
      onClose={onClose}
      portalName="ProfileSetupModal"
      portalHostName="ProfileSetupModal"
      backgroundColor={colors.scrim}
      aria-label={t('What should they call you?')}
    >
      <PromptPanel title={t('What should they call you?')} minHeight={279}>
        <View style={styles.group}>
          <Text style={styles.label}>{t('Name')}</Text>
          <WexlyInput
            value={name}
            onChangeText={(text) => setTyped({ ...typed, name: text })}
            placeholder={t('Name')}
            aria-label={t('Name')}
            maxLength={LONGEST_NAME}
            autoComplete="nickname"
            returnKeyType="done"
            onSubmitEditing={Keyboard.dismiss}
            style={styles.field}
          />
          <Text style={styles.note}>{t("Don't worry, they'll use your default name if you skip this.")}</Text>
        </View>
        <View style={styles.group}>
          <Text style={styles.label}>{t('My gender')}</Text>
          <ChoicePills
            label={t('My gender')}
            choices={UserGender}
            chosen={gender}
            onChoose={(choice) => setTyped({ ...typed, gender: choice })}
            color={colors.accent}
            style={styles.pills}
          />
        </View>
        <WexlyButton
          text={t('Done')}
          block
          loading={saving}
          disabled={!canSubmit && !saving}
          onPress={() => start(handleSubmit)}
          style={styles.button}
          textStyle={canSubmit && styles.buttonText}
        />
      </PromptPanel>
    </BaseModal>
  );
}

/** Changes the name and gender of the default card and leaves the rest of it; without one, makes a card. */
async function saveRoleCard(nickname: string, gender: Gender): Promise<void> {
  const page = await getProfileCardList({ page: 0, size: 20 });
  const card = findDefaultRoleCard(page?.list);
  await setProfileCard({
    ...personaOf({ ...formOfCard(card ?? {}), nickname, gender, age: String(card?.age || 18) }),
    profile_card_id: card?.profile_card_id,
    dialog_style: card?.dialog_style ?? [],
  });
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  label: { fontSize: 13, color: 'rgba(255, 255, 255, 0.9)' },
  field: { height: 38, paddingVertical: 0, fontSize: 16, lineHeight: 20 },
  note: { fontSize: 12, lineHeight: 16, color: colors.textFaint },
  pills: { flexWrap: 'wrap', gap: 8 },
  button: { height: 48, marginTop: 8 },
  buttonText: { color: colors.text, fontWeight: '600' },
});
