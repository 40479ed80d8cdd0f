import { Platform } from 'react-native';

/** A browser shows an address for each page, and opens it again when it is loaded anew. */
export const hasAddressBar = Platform.OS === 'web';
