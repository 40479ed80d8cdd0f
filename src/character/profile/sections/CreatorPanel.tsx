import { useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Pressable, Text, View } from 'react-native';
import useSWR from 'swr';
import { askedOnce } from '#/character/profile/usePreview';
import { useRecord } from '#/character/profile/useRecord';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { getCreatorCharacterList } from '#/profile/profileApi';
import { useUserStore } from '#/stores/useUserStore';
import { CreatorAvatar } from '#/ui/icons/CreatorAvatar';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { Cover } from './Cover';
import { panelStyles } from './Panel';

export function CreatorPanel({ id, isStory }: { id: string; isStory: boolean }) {
  const creator = useRecord(id, 'creatorId', 'creatorAvatar', 'creatorName', 'creatorIsDeleted');
  return <CreatorLink {...creator} isStory={isStory} />;
}

interface LinkProps {
  creatorId: string;
  creatorAvatar?: string;
  creatorName: string;
  creatorIsDeleted?: boolean;
  /** A story's panel shares its row, and has no room for the creator's other works. */
  isStory?: boolean;
}

export function CreatorLink({ creatorId, creatorAvatar, creatorName, creatorIsDeleted, isStory }: LinkProps) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const isOwn = useUserStore((state) => state.userId === creatorId);

  function open() {
    if (isOwn) navigation.navigate('MainTabs', { screen: 'Profile' });
    else navigation.navigate('ProfileStack', { screen: 'UserProfile', params: { userId: creatorId } });
  }

  return (
    <Pressable
      role="link"
      // Without an id the user's own profile would open.
      disabled={!creatorId}
      onPress={open}
      style={[panelStyles.panel, panelStyles.row, isStory && styles.half]}
    >
      <CreatorAvatar src={creatorAvatar} size={s(36)} uid={creatorId} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>{`${creatorIsDeleted ? '' : '@'} ${creatorName}`}</Text>
        <Text style={panelStyles.note}>{t('Creator')}</Text>
      </View>
      {!isStory && !!creatorId && <Works creator_id={creatorId} />}
      {!isStory && <Icon icon={ChevronRight} size={s(16)} color={colors.textSecondary} />}
    </Pressable>
  );
}

function Works({ creator_id }: { creator_id: string }) {
  const nsfw = useUserStore((state) => !!state.nsfw);
  const { data } = useSWR(
    ['creator’s covers', creator_id, nsfw],
    () => getCreatorCharacterList({ creator_id, size: 3, nsfw, page: 0 }),
    { ...askedOnce, onError: (error) => logFailure('Failed to fetch creator characters:', error) },
  );
  return (
    <View style={styles.covers}>
      {data?.characters.slice(0, 3).map((character) => (
        <Cover key={character.character_id} of={character} style={styles.cover} />
      ))}
    </View>
  );
}

const styles = ScaledSheet.create({
  half: { flex: 1, paddingHorizontal: 4, paddingLeft: 10 },
  texts: { flex: 1, gap: 2 },
  name: textStyles.body,
  covers: { flexDirection: 'row' },
  cover: {
    width: 28,
    height: 38,
    marginLeft: -8,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.outline,
  },
});
