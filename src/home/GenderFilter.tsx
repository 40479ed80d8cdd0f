import { LinearGradient } from 'expo-linear-gradient';
import ArrowDown from 'lucide-react-native/icons/chevron-down';
import ArrowUp from 'lucide-react-native/icons/chevron-up';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Blur } from '#/platform/drawing/Blur';
import { Icon } from '#/ui/icons/Icon';
import { Popover } from '#/ui/overlays/Popover';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const texts = {
  All: i18nKey('Everybody'),
  Male: i18nKey('Male'),
  Female: i18nKey('Female'),
  NonBinary: i18nKey('NonBinary'),
};
const choices = Object.keys(texts) as (keyof typeof texts)[];

/** Whom the feed shows, with the list to choose from. */
export function GenderFilter({ onChoose }: { onChoose: () => void }) {
  const { t } = useTranslation();
  const stored = useConfigPersistStore((state) => state.gender);
  const shown = choices.find((gender) => gender === stored) ?? 'All';
  const setGender = useConfigPersistStore((state) => state.setGender);
  const [open, setOpen] = useState(false);
  const button = useRef<View>(null);

  const choose = (gender: string) => {
    onChoose();
    setGender(gender);
    setOpen(false);
  };

  return (
    <>
      <Pressable
        ref={button}
        role="button"
        aria-expanded={open}
        aria-haspopup="menu"
        onPress={() => setOpen(true)}
        style={styles.button}
      >
        <Text style={styles.label}>{t(texts[shown])}</Text>
        <View style={styles.arrow}>
          <Icon icon={open ? ArrowUp : ArrowDown} size={s(18)} />
        </View>
      </Pressable>
      <Popover aria-label={t('Gender')} open={open} onClose={() => setOpen(false)} anchor={button}>
        <View role="menu" style={styles.panel}>
          <Blur intensity={40} />
          <LinearGradient
            colors={['rgba(67,46,60,0.97)', 'rgba(61,44,41,0.97)', 'rgba(48,50,41,0.97)']}
            start={{ x: 1, y: 1 }}
            end={{ x: 0, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
          {choices.map((gender, i) => (
            <Pressable
              key={gender}
              role="menuitem"
              onPress={() => choose(gender)}
              style={[styles.choice, i < choices.length - 1 && styles.line]}
            >
              <Text style={[styles.choiceText, gender === shown && styles.chosen]}>{t(texts[gender])}</Text>
            </Pressable>
          ))}
        </View>
      </Popover>
    </>
  );
}

const styles = ScaledSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', height: 50 },
  label: textStyles.small,
  arrow: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  panel: {
    minWidth: 180,
    maxWidth: 350,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: colors.outline,
    overflow: 'hidden',
  },
  choice: { height: 48, justifyContent: 'center', paddingHorizontal: 16 },
  line: { borderBottomWidth: 1, borderBottomColor: 'rgba(255,255,255,0.05)' },
  choiceText: { color: colors.textMuted, fontSize: 15, lineHeight: 16 },
  chosen: { color: colors.text },
});
