import { StyleSheet, View } from 'react-native';
import { MAX_MEMORY_K } from '#/chat/settings/formatMemoryLimitDisplay';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlySliderNew } from './WexlySliderNew';

const segments = [
  { valueStart: 4, valueEnd: 8, visualRatio: 0.15 },
  { valueStart: 8, valueEnd: 16, visualRatio: 0.15 },
  { valueStart: 16, valueEnd: 32, visualRatio: 0.15 },
  { valueStart: 32, valueEnd: 64, visualRatio: 0.15 },
  { valueStart: 64, valueEnd: 200, visualRatio: 0.2 },
  { valueStart: 200, valueEnd: MAX_MEMORY_K, visualRatio: 0.2 },
];

interface Props {
  limitK: number;
  /** What the chat needs at least; 0 for nothing. */
  leastK?: number;
  onChange: (limitK: number) => void;
}

/** A memory limit from 4K to 1M. */
export function MemorySlider({ limitK, leastK = 0, onChange }: Props) {
  const { t } = useTranslation();
  return (
    <WexlySliderNew
      aria-label={t('Max Memory Limit')}
      min={4}
      max={MAX_MEMORY_K}
      segments={segments}
      value={limitK}
      onValueChange={onChange}
      showTip
      thumb={<MemoryThumb />}
      showMinMemory={leastK > 0}
      minMemory={leastK}
    />
  );
}

export const MemoryThumb = () => <View style={styles.thumb} />;

const styles = StyleSheet.create({
  thumb: { width: 12, height: 12, borderRadius: 6, backgroundColor: 'white' },
});
