import { StyleSheet, View, type ViewProps } from 'react-native';

/**
 * Lets touches through to what lies behind. Android heeds `pointerEvents` on plain views only: a text, picture,
 * gradient or video that has to let them through stands in one of these.
 */
export const Untouched = ({ style, ...view }: ViewProps) => (
  <View {...view} style={[styles.untouched, style]} />
);

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });
