// Whoever is asked to pick something cancels, and whoever is asked for a permission gives it.
const mockCancelled = async () => ({ canceled: true, assets: null });
const mockGranted = async () => ({ granted: true, status: 'granted' });

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(mockCancelled),
  requestMediaLibraryPermissionsAsync: jest.fn(mockGranted),
}));
jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn(mockCancelled) }));
jest.mock('expo-media-library', () => ({
  requestPermissionsAsync: jest.fn(mockGranted),
  Asset: { create: jest.fn(async () => ({})) },
  Album: { get: jest.fn(async () => null), create: jest.fn(async () => ({})) },
}));
jest.mock('react-native-share/lib/commonjs/codegenSpec/NativeRNShare', () => ({
  __esModule: true,
  default: {
    getConstants: () => ({}),
    open: jest.fn(async () => ({ success: true, message: '' })),
    shareSingle: jest.fn(async () => ({ success: true, message: '' })),
    isPackageInstalled: jest.fn(async () => false),
  },
}));
