// What the app may ask of a phone. `.ci/run` fails when a library brings a permission that neither list has.

/** Each with the reason why. */
exports.needed = {
  'android.permission.INTERNET': 'the service',
  'android.permission.ACCESS_NETWORK_STATE':
    'telling that the phone is offline, and going on when it is back',
  'android.permission.ACCESS_WIFI_STATE':
    'the kind of connection, for usage events and the quality of a call',
  'android.permission.VIBRATE': 'the tick of a control; notifications',
  'android.permission.POST_NOTIFICATIONS': 'push messages',
  'android.permission.RECEIVE_BOOT_COMPLETED': 'notifications and the widget outlive a restart',
  'android.permission.WRITE_EXTERNAL_STORAGE': 'saving to the gallery, up to Android 12',
  'android.permission.READ_EXTERNAL_STORAGE': 'finding the album and picking pictures, up to Android 12',
  'android.permission.RECORD_AUDIO': 'voice messages and calls',
  'android.permission.MODIFY_AUDIO_SETTINGS': 'the loudspeaker in a call',
  'android.permission.BLUETOOTH': 'a headset in a call, up to Android 11',
  'com.google.android.gms.permission.AD_ID': 'which campaign an install came from, where that is set up',
};

/** Libraries ask for these on behalf of features that the app doesn't use. */
exports.blocked = [
  'android.permission.SYSTEM_ALERT_WINDOW',
  // The system's picker hands over what the user chose, and saving needs no reading.
  'android.permission.READ_MEDIA_AUDIO',
  'android.permission.READ_MEDIA_IMAGES',
  'android.permission.READ_MEDIA_VIDEO',
  'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
  // Calls are voice only, and pictures come from the gallery.
  'android.permission.CAMERA',
  'android.permission.FOREGROUND_SERVICE_MEDIA_PROJECTION',
];
