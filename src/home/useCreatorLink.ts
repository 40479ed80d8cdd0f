import { useNavigation } from '@react-navigation/native';
import { useUserStore } from '#/stores/useUserStore';

/** Opens the profile of a card's creator: the user's own stands in a tab. */
export function useCreatorLink(): (creatorId: string) => void {
  const navigation = useNavigation();
  return (creatorId) => {
    if (creatorId && creatorId === useUserStore.getState().userId) {
      navigation.navigate('MainTabs', { screen: 'Profile' });
    } else {
      navigation.navigate('ProfileStack', { screen: 'UserProfile', params: { userId: creatorId } });
    }
  };
}
