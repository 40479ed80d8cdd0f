const { withAndroidManifest } = require('expo/config-plugins');

/** The apps of the share sheets. Android tells an app only of those that its manifest asks for. */
const schemes = ['discord', 'instagram', 'tiktok', 'twitter', 'fb'];
/** These two are also handed a post directly. */
const packages = ['com.twitter.android', 'com.facebook.katana'];

const named = (name) => ({ $: { 'android:name': name } });

module.exports = (config) =>
  withAndroidManifest(config, (changed) => {
    const { manifest } = changed.modResults;
    const isOurs = (queries) => queries.package?.some(({ $ }) => $['android:name'] === packages[0]);
    manifest.queries = [
      ...(manifest.queries ?? []).filter((queries) => !isOurs(queries)),
      {
        package: packages.map(named),
        intent: schemes.map((scheme) => ({
          action: [named('android.intent.action.VIEW')],
          data: [{ $: { 'android:scheme': scheme } }],
        })),
      },
    ];
    return changed;
  });
