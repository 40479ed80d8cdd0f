const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app's configuration is compiled into the bundle, and the bundler's cache does not notice a change of it.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp);

config.transformer.asyncRequireModulePath = require.resolve('./scripts/importPart');

module.exports = config;
