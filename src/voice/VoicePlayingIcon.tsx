import { useEffect, useState } from 'react';
import Svg, { Path } from 'react-native-svg';

const STEP_MS = 260;

/** A dot, and two waves that leave it. */
const STROKES = ['M3.5 8h.01', 'M6.75 5.25a3.9 3.9 0 0 1 0 5.5', 'M9.75 2.75a7.4 7.4 0 0 1 0 10.5'];

export function VoicePlayingIcon({ size = 18, fill = 'white' }: { size?: number; fill?: string }) {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setStep((last) => (last + 1) % STROKES.length), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <Svg width={size} height={size} viewBox="0 0 16 16" fill="none">
      <Path
        d={STROKES.slice(0, step + 1).join('')}
        stroke={fill}
        strokeWidth={1.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
