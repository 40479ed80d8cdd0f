import { useState } from 'react';
import { Text, View } from 'react-native';
import type { TextKey } from '#/i18n/i18nKey';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { SettingsLayout } from '#/settings/pieces/SettingsLayout';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { GuideBulletItem } from '#/ui/text/GuideBulletItem';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  pageTitle: string;
  title: string;
  opening: string;
  points: [lead: string, text: string][];
  closing: string;
  buttonText: string;
  dialog: { title: TextKey; content: string; okBtnText: string };
  closesOnTapOutside?: boolean;
  /** Tells the user itself what came of it. */
  onConfirm: () => Promise<void>;
  onBack: () => void;
}

/** The last page before something that can't be undone: what will be lost, and one more question. */
export function Notice({ points, dialog, closesOnTapOutside = false, onConfirm, onBack, ...texts }: Props) {
  const [isAsking, setIsAsking] = useState(false);
  const [isBusy, run] = useOneAtATime();

  function cancel() {
    if (!isBusy) setIsAsking(false);
  }

  return (
    <SettingsLayout
      title={texts.pageTitle}
      onLeftPress={onBack}
      footer={<WexlyButton type="secondary" text={texts.buttonText} onPress={() => setIsAsking(true)} />}
    >
      <View style={styles.notice}>
        <Text role="heading" style={styles.title}>
          {texts.title}
        </Text>
        <Text style={styles.text}>{texts.opening}</Text>
        {points.map(([lead, text]) => (
          <GuideBulletItem key={lead} bullet="●">
            <Text style={styles.text}>
              <Text style={styles.lead}>{lead}</Text> {text}
            </Text>
          </GuideBulletItem>
        ))}
        <Text style={styles.text}>{texts.closing}</Text>
      </View>
      <WexlyModal
        {...dialog}
        open={isAsking}
        loading={isBusy}
        okBtnStyle={styles.danger}
        onConfirm={() => run(() => onConfirm().then(() => setIsAsking(false)))}
        onCancel={cancel}
        onClose={closesOnTapOutside ? cancel : undefined}
      />
    </SettingsLayout>
  );
}

const styles = ScaledSheet.create({
  notice: { gap: 14, padding: 10 },
  title: textStyles.heading,
  text: { ...textStyles.secondary, lineHeight: 20 },
  lead: { fontWeight: '700', color: colors.text },
  danger: { color: '#FF5454' },
});
