import Aperture from 'lucide-react-native/icons/aperture';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { VectorAnimation } from '#/media/VectorAnimation';
import { Icon } from '#/ui/icons/Icon';
import { s } from '#/ui/theme/ScaledSheet';

interface Props {
  size?: number;
  color?: string;
  autoPlay?: boolean;
  loop?: boolean;
  /** Plays so many times, then rests. */
  playCount?: number;
}

/** The sign of the live studio, with waves that run from it. */
export default function ChatLiveIconAnimated({
  size = 32,
  color = 'white',
  autoPlay = true,
  loop = true,
  playCount = 0,
}: Props) {
  const [plays, setPlays] = useState(0);
  const isCounted = playCount > 0;
  return (
    <View style={[styles.icon, { width: s(size), height: s(size), borderRadius: s(size / 2) }]}>
      {!(isCounted && plays >= playCount) && (
        <VectorAnimation
          // Each play is a new one.
          key={plays}
          source="LiveStudioAnimation"
          autoPlay={autoPlay}
          loop={loop && !isCounted}
          color={color}
          onEnd={(cancelled) => {
            if (isCounted && !cancelled) setPlays(plays + 1);
          }}
          style={StyleSheet.absoluteFill}
        />
      )}
      <Icon icon={Aperture} size={s(size * 0.7)} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center' },
});
