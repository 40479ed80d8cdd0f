import { useNavigation, useRoute } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Pressable, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScaledSheet, s } from '#/ui/ScaledSheet';

/** Stands in for a page that the app does not have yet: its name, and a way back. */
function PlaceholderScreen() {
  const { name } = useRoute();
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const isTab = navigation.getParent('tabs') !== undefined;

  const goBack = () => {
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.navigate('MainTabs', { screen: 'ChatList' });
  };

  return (
    <LinearGradient colors={['#4B2F3B', '#34212A', '#241A20']} style={styles.page}>
      {!isTab && (
        <Pressable
          role="button"
          aria-label="Back"
          hitSlop={s(8)}
          style={[styles.back, { top: top + s(8) }]}
          onPress={goBack}
        >
          <ChevronLeft color="white" size={s(28)} />
        </Pressable>
      )}
      <View style={styles.sign}>
        <Sparkles color="#E9B8A6" size={s(32)} strokeWidth={1.5} />
      </View>
      <Text role="heading" style={styles.title}>
        {name.replace(/(?<=[a-z])(?=[A-Z])/g, ' ')}
      </Text>
    </LinearGradient>
  );
}

export const placeholder = () => PlaceholderScreen;

const styles = ScaledSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  back: { position: 'absolute', left: 12 },
  sign: {
    width: 88,
    height: 88,
    borderRadius: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
  },
  title: { color: 'white', fontSize: 22, fontWeight: '600', textAlign: 'center' },
});
