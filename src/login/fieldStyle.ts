import { StyleSheet } from 'react-native';

/** The login screen's fields are as high as its buttons. At 16 points no browser zooms in on them. */
export const { fieldStyle } = StyleSheet.create({
  fieldStyle: { height: 48, paddingHorizontal: 16, borderRadius: 12, fontSize: 16, lineHeight: 20 },
});
