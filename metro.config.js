const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app's configuration is compiled into the bundle, and the bundler's cache does not notice a change of it.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp);

config.transformer.asyncRequireModulePath = require.resolve('./scripts/importPart');

// A file runs when something of it is first used, not when the file that imports it does.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
