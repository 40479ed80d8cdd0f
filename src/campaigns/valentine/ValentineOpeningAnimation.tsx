import { Pressable, StyleSheet } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { VectorAnimation } from '#/media/VectorAnimation';
import BaseModal from '#/ui/overlays/BaseModal';

/** It closes with its last frame, or with a tap. */
export function ValentineOpeningAnimation({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <BaseModal
      open={visible}
      onClose={onClose}
      portalName="ValentineOpeningAnimation"
      portalHostName="ValentineOpeningAnimation"
      backgroundColor="rgba(0, 0, 0, 0.8)"
      aria-label={t("Valentine's Day")}
    >
      <Pressable role="button" aria-label={t('Close')} onPress={onClose} style={StyleSheet.absoluteFill}>
        <VectorAnimation
          source="ValentineOpeningSceneAnimation"
          fit="cover"
          onEnd={onClose}
          style={StyleSheet.absoluteFill}
        />
      </Pressable>
    </BaseModal>
  );
}
