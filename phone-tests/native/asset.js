// Whatever comes with the app is copied into one small file.
jest.mock('../../node_modules/expo-asset/build/ExpoAsset', () => ({
  async downloadAsync() {
    const { File, Paths } = require('expo-file-system');
    const file = new File(Paths.cache, 'asset');
    file.create({ overwrite: true, intermediates: true });
    return file.uri;
  },
}));
