import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** The light that crosses a placeholder: strongest in the middle of its parent, nothing at both sides. */
export const LightBand = ({ opacity }: { opacity: number }) => (
  <LinearGradient
    colors={['rgba(255,255,255,0)', `rgba(255,255,255,${opacity})`, 'rgba(255,255,255,0)']}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    style={StyleSheet.absoluteFill}
  />
);
