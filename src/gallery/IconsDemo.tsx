/*
 * Shows the icon components side by side in four sections: tab icons, gems, badge pictures and
 * icons passed in as Lucide components. Only the tab row has state. A press stores the tab's name,
 * the page renders again, and each TabIcon compares its own name with the stored one to learn
 * whether it is focused.
 */
import { Image } from 'expo-image';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Heart from 'lucide-react-native/icons/heart';
import Search from 'lucide-react-native/icons/search';
import Settings from 'lucide-react-native/icons/settings';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '#/ui/controls/IconButton';
import { GemIcon } from '#/ui/icons/GemIcon';
import { Icon } from '#/ui/icons/Icon';
import { TabIcon } from '#/ui/icons/TabIcon';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

/**
 * "as const" keeps the names as literal types instead of string, so TabIcon receives one of
 * exactly these values. Each name is also the React key and the accessible label, so it must not
 * occur twice.
 */
const tabs = ['Screen', 'Home', 'Create', 'ChatList', 'Profile'] as const;

/**
 * Metro resolves require() while bundling, so each path has to be a literal and can't be put
 * together from a name. The resulting value also serves as the list key.
 */
const badges = [
  require('#/assets/images/badges/event_winner.png'),
  require('#/assets/images/badges/weekly_winner.png'),
  require('#/assets/images/badges/verified_social_star.png'),
  require('#/assets/images/badges/new.png'),
  require('#/assets/images/badges/hot.png'),
  require('#/assets/images/badges/event.png'),
];

export function IconsDemo() {
  // One name for the whole row, so at most one tab is focused at a time. A name that isn't in tabs
  // would leave them all unfocused.
  const [open, setOpen] = useState<string>('Home');
  return (
    <DemoPage>
      <Section title="Tabs">
        <View style={[styles.row, styles.bar]}>
          {tabs.map((tab) => (
            <Pressable key={tab} role="tab" aria-label={tab} onPress={() => setOpen(tab)}>
              <TabIcon tab={tab} focused={tab === open} />
            </Pressable>
          ))}
        </View>
      </Section>
      <Section title="Gems">
        <View style={styles.row}>
          <GemIcon size={14} />
          <GemIcon />
          <GemIcon size={64} />
        </View>
      </Section>
      <Section title="Badges">
        <View style={styles.row}>
          {badges.map((badge) => (
            <Image key={badge} source={badge} style={styles.badge} contentFit="contain" />
          ))}
        </View>
      </Section>
      <Section title="One set for the rest">
        <View style={styles.row}>
          <Icon icon={Search} />
          <Icon icon={Heart} color={colors.errorText} />
          <Icon icon={ChevronRight} size={18} />
          <IconButton icon={Settings} label="Settings" />
        </View>
      </Section>
    </DemoPage>
  );
}

/**
 * The tab row merges bar over row: the gap of 12 stays as a minimum, and the free width is spread
 * around the icons.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: { width: 34, height: 24 },
  bar: { justifyContent: 'space-around' },
});
