/*
 * Builds the smallest app that still has the framework and a navigator, as a baseline to compare
 * the real app with. The sources are held here as texts, written to a temporary folder and
 * exported for the web against this project's own packages, so both apps share the same versions.
 * The folder lasts as long as the process, so the result must be used before it ends.
 */
import { mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { root, step } from '../../setup.mjs';

/**
 * File names with their contents. The packages are reached through a link and really lie outside
 * the app's folder, so Metro has to be told to watch them there.
 */
const bareApp = {
  'package.json': JSON.stringify({ name: 'bare', version: '1.0.0', main: 'index.js' }),
  'app.json': JSON.stringify({
    expo: { name: 'Bare', slug: 'bare', platforms: ['web'], web: { output: 'single' } },
  }),
  'babel.config.js': `module.exports = (api) => { api.cache(true); return { presets: ['babel-preset-expo'] }; };`,
  'metro.config.js': `
    const config = require('expo/metro-config').getDefaultConfig(__dirname);
    config.watchFolders = [${JSON.stringify(join(root, 'node_modules'))}];
    module.exports = config;`,
  'index.js': `
    import { NavigationContainer } from '@react-navigation/native';
    import { createNativeStackNavigator } from '@react-navigation/native-stack';
    import { registerRootComponent } from 'expo';
    import { View } from 'react-native';
    const Stack = createNativeStackNavigator();
    const Empty = () => <View role="main" />;
    registerRootComponent(() => (
      <NavigationContainer>
        <Stack.Navigator><Stack.Screen name="Home" component={Empty} /></Stack.Navigator>
      </NavigationContainer>
    ));`,
};

/** One navigator and one empty screen, made from the packages of this project. */
export async function buildBareApp() {
  const folder = mkdtempSync(join(tmpdir(), 'wexly-bench-'));
  // Registered before anything is written, so a failed build is cleared away too. An exit handler
  // can only do synchronous work; removing the folder takes the link to the packages, not the
  // packages.
  process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
  for (const [name, text] of Object.entries(bareApp)) writeFileSync(join(folder, name), text);
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'), 'dir');
  await step('Building a bare app', 'expo', ['export', '--platform', 'web', '--output-dir', 'web'], {
    cwd: folder,
    env: { CI: '1' },
  });
  return join(folder, 'web');
}
