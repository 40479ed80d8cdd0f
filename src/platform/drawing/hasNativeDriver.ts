import { Platform } from 'react-native';

/** A browser runs `Animated` in its scripts, and warns whoever asks for more. */
export const hasNativeDriver = Platform.OS !== 'web';
