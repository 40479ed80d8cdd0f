import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { showAlert } from '#/platform/showAlert';
import { SOCIAL_PLATFORM_CONFIGS } from '#/profile/socialPlatforms';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { NetworkSign } from '#/ui/icons/NetworkSign';
import { WexlyAutoHeightDrawer } from '#/ui/overlays/WexlyAutoHeightDrawer';
import { textStyles } from '#/ui/theme/textStyles';

export const EDITOR_HOST = 'EditProfileModal';

const MOST_LINKS = 3;

interface Props {
  selectedSocials: string[];
  onSocialSelect: (platforms: string[]) => void;
  onClose: () => void;
}

/** Mounted while it is open. Only "Done" takes the choice. */
export function SocialPlatformDrawer({ selectedSocials, onSocialSelect, onClose }: Props) {
  const { t } = useTranslation();
  const [pending, setPending] = useState(selectedSocials);
  const limit = t('You can add a maximum of "3 links".');

  function toggle(id: string) {
    if (pending.includes(id)) setPending(pending.filter((other) => other !== id));
    else if (pending.length >= MOST_LINKS) showAlert('', limit, [{ text: t('OK') }]);
    else setPending([...pending, id]);
  }

  return (
    <WexlyAutoHeightDrawer
      open
      showOverlay
      portalHostName={EDITOR_HOST}
      title={t('Find Me Elsewhere')}
      closeContent={<Text style={styles.done}>{t('Done')}</Text>}
      onCloseButtonPress={() => onSocialSelect(pending)}
      onClose={onClose}
    >
      <Text style={styles.hint}>{limit}</Text>
      {SOCIAL_PLATFORM_CONFIGS.map(({ id, name }) => (
        <Pressable
          key={id}
          role="checkbox"
          aria-checked={pending.includes(id)}
          onPress={() => toggle(id)}
          style={styles.row}
        >
          <NetworkSign network={id} size={32} />
          <Text style={styles.name}>{name}</Text>
          <WexlyCheckBox checked={pending.includes(id)} />
        </Pressable>
      ))}
    </WexlyAutoHeightDrawer>
  );
}

const styles = StyleSheet.create({
  done: textStyles.label,
  hint: { ...textStyles.caption, marginBottom: 8, textAlign: 'center' },
  row: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  name: { ...textStyles.label, flex: 1 },
});
