const { withAppBuildGradle } = require('expo/config-plugins');
const { releaseSettings } = require('./releaseSettings');

const HEADING = '\n// What a release takes from the environment.\n';

/** Gradle reads the settings when it runs, so that no password is written into the project. */
const gradleLines = (channel) => `
def setting = { String name -> providers.environmentVariable(name).getOrElse('') }

android {
    defaultConfig {
        versionCode = (setting('WEXLY_VERSION_CODE') ?: '1').toInteger()
    }
    signingConfigs {
        release {
            storeFile = new File(projectRoot).toPath().resolve(setting('WEXLY_KEYSTORE_FILE')).toFile()
            storePassword = setting('WEXLY_KEYSTORE_PASSWORD')
            keyAlias = setting('WEXLY_KEY_ALIAS')
            keyPassword = setting('WEXLY_KEY_PASSWORD')
        }
    }
    buildTypes {
        release {
            signingConfig = signingConfigs.release
        }
    }
}

gradle.taskGraph.whenReady { graph ->
    def missing = [${releaseSettings(channel)
      .map((name) => `'${name}'`)
      .join(', ')}].findAll { !setting(it) }
    if (missing && graph.hasTask(':app:preReleaseBuild')) {
        throw new GradleException('A release needs these settings: ' + missing.join(', '))
    }
}
`;

/** A release is signed and numbered from the settings, and refuses to build without them. */
module.exports = (config, { channel }) =>
  withAppBuildGradle(config, (mod) => {
    const [generated] = mod.modResults.contents.split(HEADING);
    mod.modResults.contents = generated + HEADING + gradleLines(channel);
    return mod;
  });
