const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * Secure storage has rules that keep its secrets out of backups. The attribution SDK brings rules too, and the
 * manifests don't merge unless one side is told to win.
 */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const manifest = AndroidConfig.Manifest.ensureToolsAvailable(mod.modResults);
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest);
    const replaced = new Set(application['tools:replace']?.split(','));
    replaced.add('android:fullBackupContent').add('android:dataExtractionRules');
    application['tools:replace'] = [...replaced].join(',');
    return mod;
  });
