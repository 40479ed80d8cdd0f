import { useNavigation } from '@react-navigation/native';
import { Pressable, Text, View } from 'react-native';
import { RoundPicture } from '#/character/RoundPicture';
import { profileOfCharacter } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { FeedMedia } from '#/feed/showcase/feedMedia';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** The character and who has made it; each leads to its profile. */
export function CardNames({ media }: { media: FeedMedia }) {
  const navigation = useNavigation();
  const { id, user_id, user_nickname, character_nickname } = media;

  function openCharacter() {
    // The card has the whole record: the profile needs no request to open.
    const { nickname, isPartial, setChatPreloadData } = getChatPreloadCache(id).getState();
    if (!nickname || isPartial) setChatPreloadData(profileOfCharacter(media.preloadSource));
    navigation.navigate('ChatDetail', { screen: 'CharacterDetail', params: { characterId: id } });
  }

  function openCreator() {
    if (user_id) navigation.navigate('ProfileStack', { screen: 'UserProfile', params: { userId: user_id } });
  }

  return (
    <Pressable accessible={false} tabIndex={-1} onPress={openCharacter} style={styles.row}>
      <RoundPicture address={media.character_avatar} size={40} />
      <View style={styles.names}>
        <Text role="link" numberOfLines={1} onPress={openCharacter} style={styles.name}>
          {character_nickname}
        </Text>
        {!!user_nickname && (
          <Text role="link" numberOfLines={1} onPress={openCreator} style={styles.creator}>
            @{user_nickname}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  names: { flexShrink: 1, gap: 2 },
  name: textStyles.heading,
  // Not dimmed: the picture behind may be bright.
  creator: { ...textStyles.caption, alignSelf: 'flex-start', maxWidth: '100%', color: colors.text },
});
