import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useChatRoleCard, useProfileCard } from '#/character/roleCard/useChatRoleCard';
import { useRoleCard } from '#/character/roleCard/useRoleCard';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import type { ProfileStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { Awaited } from '#/ui/loading/Awaited';
import { FormBody } from '#/ui/loading/FormBody';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { PersonaFields } from './PersonaFields';
import { PictureBox } from './PictureBox';
import { isComplete } from './roleCardForm';
import { modeOf, saveRoleCard } from './saveRoleCard';
import { useRoleCardForm } from './useRoleCardForm';

/** Writes a card of the user's list, or the copy that one chat holds: a new one, or one that is there. */
export function EditRoleCard({ route, navigation }: StackScreenProps<ProfileStackParamList, 'EditRoleCard'>) {
  const { t } = useTranslation();
  const params = route.params ?? {};
  const mode = modeOf(params);
  const isNew = mode === 'newCard' || mode === 'newCopy';
  const isCopy = mode === 'newCopy' || mode === 'editCopy';

  const { hasNoRoleCard, roleCardMutate } = useRoleCard();
  const card = useProfileCard(params.profile_card_id);
  const copy = useChatRoleCard(mode === 'editCopy' ? params.character_id : null);
  const stored = isCopy ? copy : card;
  const editing = useRoleCardForm(stored.data, hasNoRoleCard);
  const { form, change, removePicture } = editing;
  const [isAsking, setAsking] = useState(false);
  const [isSaving, start] = useOneAtATime();
  /** Whoever typed now would write over what nobody has seen. */
  const isUnread = !isNew && stored.data === undefined;

  async function saveAndClose(updatesProfile: boolean) {
    const isStored = await saveRoleCard(params, editing, updatesProfile);
    void roleCardMutate();
    // What was sent stays here, however the card is read now.
    if (!isStored) return change(form);
    // The back key may have closed the page meanwhile.
    if (!navigation.isFocused()) return;
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.navigate('MainTabs', { screen: 'Profile' });
  }

  function save(updatesProfile: boolean) {
    setAsking(false);
    void start(() => saveAndClose(updatesProfile));
  }

  return (
    <FormBody isClosed={isSaving}>
      <AppBackground>
        <WexlyHeader title={t(isNew ? 'Add Role Card' : 'Edit Role Card')} />
        {isUnread ? (
          <Awaited hasFailed={!!stored.error && !stored.isValidating} retry={stored.mutate} />
        ) : (
          <>
            <KeyboardAwareScrollView
              bottomOffset={90}
              style={styles.fill}
              contentContainerStyle={styles.form}
            >
              <PictureBox address={form.role_pic_url} onRemove={removePicture} />
              <PersonaFields form={form} onChange={change} />
              {!isCopy && (
                <DefaultSwitch
                  value={form.make_default}
                  onChange={(make_default) => change({ make_default })}
                />
              )}
              {isNew && (
                <Text style={styles.hint}>
                  {t(
                    'Characters will remember your role information to create better conversations with you.',
                  )}
                </Text>
              )}
            </KeyboardAwareScrollView>
            <View style={styles.footer}>
              <WexlyButton
                block
                text={t('Confirm')}
                disabled={!isComplete(form)}
                onPress={() => (isCopy && !params.skipApplyDialog ? setAsking(true) : save(false))}
              />
            </View>
          </>
        )}
      </AppBackground>
      {isAsking && (
        <CommonNoticeModal
          open
          title={t('Save to Profile Page?')}
          description={t(
            'This will save the role card to your profile for future chats. You can change this later.',
          )}
          buttonDirection="row"
          showActionButton
          actionButtonText={t('Later')}
          actionBtnStyle="primary"
          onAction={() => save(false)}
          onClose={() => save(false)}
          confirmButtonText={t('Save')}
          onConfirm={() => save(true)}
        />
      )}
    </FormBody>
  );
}

function DefaultSwitch({ value, onChange }: { value: boolean; onChange: (value: boolean) => void }) {
  const { t } = useTranslation();
  const label = t('Set as the default for new chats.');
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={() => onChange(!value)} style={styles.row}>
      <Text style={styles.rowText}>{label}</Text>
      <WexlySwitch aria-label={label} value={value} onChange={onChange} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  fill: { flex: 1 },
  form: { gap: 20, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rowText: { ...textStyles.body, flex: 1 },
  hint: textStyles.caption,
  footer: { paddingHorizontal: 16, paddingVertical: 10 },
});
