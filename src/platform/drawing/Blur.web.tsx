import { BlurView } from 'expo-blur';
import { StyleSheet } from 'react-native';
import type { BlurProps } from './Blur';

export function Blur({ intensity, style }: BlurProps) {
  return <BlurView intensity={intensity} tint="dark" style={[StyleSheet.absoluteFill, style]} />;
}
