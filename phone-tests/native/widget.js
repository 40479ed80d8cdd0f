// The home screen has no widget of ours.
jest.mock('react-native-android-widget/lib/commonjs/AndroidWidget', () => ({
  AndroidWidget: { getWidgetInfo: jest.fn(async () => []), requestPinWidget: jest.fn(async () => true) },
}));
