/**
 * The native parts of these services fail at the start of an app that has no account with them, so a build
 * without one leaves them out.
 */
const configured = {
  'react-native-fbsdk-next': process.env.WEXLY_FACEBOOK_APP_ID,
  'react-native-appsflyer': process.env.WEXLY_APPSFLYER_KEY,
};

const leftOut = Object.keys(configured).filter((name) => !configured[name]);

module.exports = {
  dependencies: Object.fromEntries(leftOut.map((name) => [name, { platforms: { android: null } }])),
};
