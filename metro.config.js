const { realpathSync } = require('node:fs');
const { join, sep } = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The app's configuration is compiled into the bundle, and the bundler's cache does not notice a change of it.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp);

config.transformer.asyncRequireModulePath = require.resolve('./scripts/importPart');

// A file runs when something of it is first used, not when the file that imports it does. Only what a chat draws
// runs as soon as it has been fetched, which is before anybody opens one: a tap must not wait for it.
// A room that has moved stops the build here.
const ofChat = ['view', 'input', 'header', 'dialogs', 'page'].map((room) =>
  join(realpathSync(join(__dirname, 'src/chat', room)), sep),
);
const blockList = new Proxy({}, { has: (_, path) => ofChat.some((folder) => path.startsWith(folder)) });
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: { blockList } },
});

module.exports = config;
