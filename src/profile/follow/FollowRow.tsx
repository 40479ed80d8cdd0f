import { useNavigation } from '@react-navigation/native';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { ProfileStackParamList, StackNavigation } from '#/navigation/routeTypes';
import type { FollowEntry } from '#/profile/types';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { CreatorAvatar } from '#/ui/icons/CreatorAvatar';
import { EarlyUserFrame } from '#/ui/icons/EarlyUserFrame';
import { Icon } from '#/ui/icons/Icon';
import { isEarlyUser } from '#/ui/icons/isEarlyUser';
import { textStyles } from '#/ui/theme/textStyles';
import type { FollowTab } from './useFollowList';

export const ROW_HEIGHT = 92;

interface Props {
  user: FollowEntry;
  tab: FollowTab;
  /** Only on the signed-in user's own lists. */
  onToggle?: () => void;
}

export function FollowRow({ user, tab, onToggle }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ProfileStackParamList>>();
  const { user_id: userId, is_mutual: isMutual } = user;
  const isFollowed = isMutual || tab === 'following';

  const handleToProfile = () =>
    navigation.navigate('UserProfile', userId === useUserStore.getState().userId ? undefined : { userId });

  return (
    <View testID="person" style={styles.row}>
      <Pressable role="link" onPress={handleToProfile} style={styles.person}>
        <CreatorAvatar src={user.avatar || null} size={48} />
        {isEarlyUser(userId) && (
          <View style={styles.frame}>
            <EarlyUserFrame />
          </View>
        )}
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {user.nickname}
          </Text>
          <Text style={styles.count}>
            {user.created_characters_count ?? 0} {t('Characters')}
          </Text>
        </View>
      </Pressable>
      {onToggle && (
        <WexlyButton
          type={isFollowed ? 'secondary' : 'primary'}
          text={isMutual ? null : t(isFollowed ? 'Followed' : 'Follow')}
          icon={
            isMutual && (
              <View role="img" aria-label={t('Following each other')}>
                <Icon icon={ArrowRightLeft} size={18} />
              </View>
            )
          }
          onPress={onToggle}
          style={styles.button}
          textStyle={styles.label}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  frame: { position: 'absolute', left: -5, top: -3 },
  texts: { flex: 1, gap: 4 },
  name: textStyles.label,
  count: textStyles.caption,
  button: { height: 30, minWidth: 88 },
  label: textStyles.small,
});
