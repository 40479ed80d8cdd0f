import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { getCountDownTime } from '#/campaigns/formatting';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props {
  /** Epoch milliseconds. */
  deadline: number;
  /** It ran out while it was shown. */
  onEnd: () => void;
}

/** Hours, minutes and seconds. Only this is drawn again each second. */
export function Countdown({ deadline, onEnd }: Props) {
  const [now, setNow] = useState(Date.now);
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (deadline <= Date.now()) return;
    const timer = setInterval(() => {
      setNow(Date.now());
      if (Date.now() <= deadline) return;
      clearInterval(timer);
      end();
    }, 1000);
    return () => clearInterval(timer);
  }, [deadline]);

  const { d, h, m, s } = getCountDownTime((deadline - now) / 1000);
  const hours = String(Number(d) * 24 + Number(h)).padStart(2, '0');
  return (
    <View role="timer" style={styles.row}>
      <Text style={styles.box}>{hours}h</Text>
      <Text style={styles.colon}>:</Text>
      <Text style={styles.box}>{m}m</Text>
      <Text style={styles.colon}>:</Text>
      <Text style={styles.box}>{s}s</Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  box: {
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: 4,
    color: colors.accentLight,
    fontSize: 11,
    fontVariant: ['tabular-nums'],
    backgroundColor: colors.shade,
  },
  colon: { color: colors.textMuted, fontSize: 11 },
});
