import Share from 'lucide-react-native/icons/share-2';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { colors } from '#/ui/theme/colors';
import { WexlyBackgroundView } from '#/ui/theme/WexlyBackgroundView';
import { CharacterProfile } from './CharacterProfile';
import { useRecord } from './useRecord';
import { useShownProfile } from './useShownProfile';

/** A profile as a page of its own, for those who come from outside a chat. */
export function CharacterDetailPage({
  route,
  navigation,
}: StackScreenProps<ChatStackParamList, 'CharacterDetail'>) {
  const { characterId, isStory } = route.params ?? {};
  useEffect(() => {
    if (!characterId) navigation.goBack();
  }, [characterId, navigation]);
  return characterId ? <Page key={characterId} id={characterId} isStory={isStory === 'true'} /> : null;
}

function Page({ id, isStory }: { id: string; isStory: boolean }) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const { imgPrimaryColor } = useRecord(id, 'imgPrimaryColor');
  const profile = useShownProfile(id, isStory);

  return (
    <View style={styles.page}>
      <WexlyBackgroundView
        safeArea={false}
        backgroundColor={imgPrimaryColor || 'rgba(0, 0, 0, 0.8)'}
        headerImageSource={profile.imageUrl && transformImage(profile.imageUrl)}
        headerImageKey={profile.id}
        style={{ paddingTop: top, paddingBottom: bottom }}
      >
        <WexlyHeader
          onLeftPress={profile.isAway ? profile.goBack : undefined}
          rightButton={
            <IconButton icon={Share} label={t('Share')} onPress={() => profile.setShareOpen(true)} />
          }
          style={styles.header}
        />
        <ScrollView key={profile.id} showsVerticalScrollIndicator={false}>
          <CharacterProfile profile={profile} />
        </ScrollView>
      </WexlyBackgroundView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.base },
  header: { height: 49 },
});
