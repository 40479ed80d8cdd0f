/** Without these a release would be signed for debugging, never update another, or reach no service. */
exports.releaseSettings = (channel) => [
  'WEXLY_KEYSTORE_FILE',
  'WEXLY_KEYSTORE_PASSWORD',
  'WEXLY_KEY_ALIAS',
  'WEXLY_KEY_PASSWORD',
  'WEXLY_VERSION_CODE',
  'WEXLY_API_ORIGIN',
  `WEXLY_DEVICE_ID_KEY_${channel.toUpperCase()}`,
];
