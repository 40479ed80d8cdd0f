import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import type { StackNavigation } from '#/navigation/routeTypes';
import { useAuthStore } from '#/stores/useAuthStore';
import { replaceToDailyGemEntry } from './gemEntry';

/** Where the reminder's link leads: it makes way for the user's own place to check in. */
export function DailyGemEntryPage() {
  const navigation = useNavigation<StackNavigation>();
  // A link that starts the app comes before the user's group is known.
  const authReady = useAuthStore((state) => state.authReady);
  useEffect(() => {
    if (authReady) replaceToDailyGemEntry(navigation);
  }, [authReady, navigation]);
  return null;
}
