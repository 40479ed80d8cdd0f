import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { LayoutAnimation, Pressable, StyleSheet, Text, View } from 'react-native';
import { LineCounter } from '#/platform/drawing/LineCounter';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

/** Somebody else's bio, folded if it is long. Key it by its text: a new one starts folded. */
export function UserBio({ bio, maxLines = 4 }: { bio: string; maxLines?: number }) {
  const [isExpandable, setExpandable] = useState(false);
  const [isCollapsed, setCollapsed] = useState(true);

  function toggle() {
    LayoutAnimation.easeInEaseOut();
    setCollapsed(!isCollapsed);
  }

  return (
    <Pressable
      disabled={!isExpandable}
      {...(isExpandable && { role: 'button', 'aria-expanded': !isCollapsed })}
      onPress={toggle}
      style={({ pressed }) => [styles.block, pressed && styles.pressed]}
    >
      <View style={styles.column}>
        <Text numberOfLines={isCollapsed ? maxLines : undefined} style={styles.text}>
          {bio}
        </Text>
        <LineCounter style={styles.text} onCount={(lines) => setExpandable(lines > maxLines)}>
          {bio}
        </LineCounter>
      </View>
      <View style={styles.corner}>
        {isExpandable && (
          <Icon icon={isCollapsed ? ChevronDown : ChevronUp} size={18} color={colors.textSoft} />
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    marginHorizontal: 16,
    marginBottom: 12,
    paddingVertical: 8,
    paddingLeft: 10,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  pressed: { opacity: 0.7 },
  column: { flex: 1 },
  text: { fontSize: 12, lineHeight: 20, includeFontPadding: false, color: colors.textSecondary },
  corner: { width: 30, alignItems: 'center', justifyContent: 'flex-end' },
});
