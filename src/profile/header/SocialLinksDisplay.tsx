import { Pressable, StyleSheet, View } from 'react-native';
import type { SocialLink } from '#/net/types';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { shownLinks } from '#/profile/socialPlatforms';
import { NetworkSign } from '#/ui/icons/NetworkSign';

export function SocialLinksDisplay({ displayUrls }: { displayUrls?: SocialLink[] | null }) {
  const links = shownLinks(displayUrls);
  if (links.length === 0) return null;
  return (
    <View style={styles.row}>
      {links.map(({ id, name, url }) => (
        <Pressable
          key={`${id} ${url}`}
          role="link"
          aria-label={name}
          hitSlop={6}
          onPress={() => openInAppBrowser(url.trim(), 'Failed to open URL:')}
        >
          <NetworkSign network={id} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 12, pointerEvents: 'box-none' } });
