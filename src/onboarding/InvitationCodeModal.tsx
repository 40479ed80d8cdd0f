import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyInput } from '#/ui/controls/WexlyInput';
import { GemIcon } from '#/ui/icons/GemIcon';
import BaseModal from '#/ui/overlays/BaseModal';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { Settling } from '#/ui/Settling';
import { colors } from '#/ui/theme/colors';
import { claimInvitationGems } from '#/wallet/claimInvitationGems';
import { getCheckInvitationCode } from '#/wallet/walletApi';
import { PromptPanel } from './PromptPanel';

interface Props {
  open: boolean;
  onClose: () => void;
}

/** The last word of the first run: gems for whoever was invited. */
export function InvitationCodeModal({ open, onClose }: Props) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const [error, setError] = useState('');
  const [busy, start] = useOneAtATime();
  const code = text.trim();
  useGuideTurn(open, 'first run');

  useEffect(() => {
    if (!open) return;
    setText('');
    setError('');
  }, [open]);

  async function claim() {
    Keyboard.dismiss();
    setError('');
    try {
      const { is_valid } = await getCheckInvitationCode(code);
      if (!is_valid) throw new Error('Unknown code');
      await claimInvitationGems(code);
      onClose();
    } catch {
      setError(t('Invalid code. Try again.'));
    }
  }

  const handleConfirm = () => (code ? void start(claim) : onClose());

  return (
    <BaseModal
      open={open}
      onClose={onClose}
      portalName="InvitationCodeModal"
      portalHostName="InvitationCodeModal"
      backgroundColor={colors.scrim}
      aria-label={t('Have an invitation code?')}
    >
      <PromptPanel title={t('Have an invitation code?')} minHeight={252} picture={<Gift />}>
        <Text style={styles.text}>
          {t('It unlocks bonus Gems to kick off your journey on the right foot.')}
        </Text>
        <WexlyInput
          value={text}
          onChangeText={(value) => {
            setText(value);
            setError('');
          }}
          placeholder={t('Invitation code (optional)')}
          aria-label={t('Invitation code (optional)')}
          maxLength={8}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="done"
          onSubmitEditing={handleConfirm}
          aria-invalid={!!error}
          style={[styles.field, !!error && styles.wrong]}
        />
        {error ? (
          <Text role="alert" style={styles.error}>
            {error}
          </Text>
        ) : null}
        {/* It stands where "Done" has been, which people press again while their name is being saved. */}
        <Settling>
          <WexlyButton
            text={t(code ? 'Claim Gems' : 'Continue without a code')}
            block
            loading={busy}
            onPress={handleConfirm}
            style={styles.button}
            textStyle={styles.buttonText}
          />
        </Settling>
        <IconButton icon={X} label={t('Close')} size={24} onPress={onClose} style={styles.close} />
      </PromptPanel>
    </BaseModal>
  );
}

const Gift = () => (
  <View style={styles.gift}>
    <View style={styles.circle}>
      <GemIcon size={40} />
    </View>
    <Text style={styles.badge}>FREE</Text>
  </View>
);

const ERROR = '#DE5D56';

const styles = StyleSheet.create({
  text: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: colors.textSecondary },
  field: { height: 38, paddingVertical: 0, fontSize: 16, lineHeight: 20 },
  wrong: { borderColor: ERROR },
  error: { marginTop: -6, fontSize: 12, color: ERROR },
  button: { height: 48 },
  // "Continue without a code" stands on one line.
  buttonText: { fontSize: 16, color: colors.text, fontWeight: '600' },
  close: { position: 'absolute', top: 8, right: 8 },
  gift: { alignSelf: 'center' },
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    backgroundColor: 'rgba(255, 236, 228, 0.16)',
  },
  badge: {
    position: 'absolute',
    top: -2,
    left: 44,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: 'white',
    fontSize: 9,
    fontWeight: '800',
    color: colors.accent,
  },
});
