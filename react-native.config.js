/**
 * The native parts of these services are of no use to an app that has no account with them, and some fail at
 * its start, so a build without one leaves them out.
 */
const configured = {
  'react-native-fbsdk-next': process.env.WEXLY_FACEBOOK_APP_ID,
  'react-native-appsflyer': process.env.WEXLY_APPSFLYER_KEY,
  '@react-native-google-signin/google-signin': process.env.WEXLY_GOOGLE_CLIENT_ID,
  '@invertase/react-native-apple-authentication': process.env.WEXLY_APPLE_SERVICE_ID,
};

const leftOut = Object.keys(configured).filter((name) => !configured[name]);

module.exports = {
  dependencies: Object.fromEntries(leftOut.map((name) => [name, { platforms: { android: null } }])),
};
