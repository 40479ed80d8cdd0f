import { Image } from 'expo-image';

// A browser's screen reader spells out the address of a picture without any text. As on the phone, a picture that
// was given no `accessibilityLabel` is to count as decoration.
Object.assign(Image, { defaultProps: { accessibilityLabel: '' } });
