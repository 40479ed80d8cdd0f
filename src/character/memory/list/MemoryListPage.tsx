import { LegendList } from '@legendapp/list/react-native';
import { Image } from 'expo-image';
import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { sendEvent } from '#/analytics/sendEvent';
import type { Plot } from '#/character/memory/types';
import { useTranslation } from '#/i18n/useTranslation';
import type { RootStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { PlotItem } from './PlotItem';
import { useCharacterMemories } from './useCharacterMemories';

export function MemoryListPage({
  route,
  navigation,
}: StackScreenProps<RootStackParamList, 'MemoryListPage'>) {
  const { t } = useTranslation();
  const { characterId } = route.params;
  const { top, bottom } = useSafeAreaInsets();
  const { memories, characters, creators, isLoading, hasFailed, reload, loadMore } =
    useCharacterMemories(characterId);
  const character = characters[characterId];

  useEffect(() => {
    sendEvent('character_memory_tab_exposure', { character_id: characterId, platform: 'app' });
  }, [characterId]);

  const open = (plot: Plot) =>
    navigation.push('ChatDetail', {
      screen: 'ChatMemory',
      params: { characterId: plot.character_id, plotId: plot.plot_id, isPublicMemory: true },
    });

  return (
    <AppBackground safeArea={false} style={{ paddingTop: top }}>
      <WexlyHeader
        title={
          <View style={styles.pill}>
            <Image
              source={
                character?.face_url || character?.image_url || require('#/assets/images/default-avatar.png')
              }
              style={styles.face}
            />
            <Text role="heading" numberOfLines={1} style={styles.name}>
              {character?.nickname}
            </Text>
          </View>
        }
      />
      {memories.length === 0 ? (
        isLoading ? (
          <View style={styles.nothing}>
            <Loading />
          </View>
        ) : hasFailed ? (
          <Unreachable onRetry={reload} style={styles.nothing} />
        ) : (
          <EmptyState text={t('No Memories')} style={styles.nothing} />
        )
      ) : (
        <LegendList<Plot>
          data={memories}
          renderItem={({ item }: { item: Plot }) => (
            <PlotItem
              plot={item}
              character={characters[item.character_id]}
              creator={creators[item.creator_id]}
              onPress={() => open(item)}
            />
          )}
          keyExtractor={(plot) => plot.plot_id}
          estimatedItemSize={s(348)}
          recycleItems
          showsVerticalScrollIndicator={false}
          onEndReached={loadMore}
          onEndReachedThreshold={0.2}
          contentContainerStyle={{ paddingTop: s(12), paddingBottom: bottom + s(24) }}
          style={styles.list}
        />
      )}
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  nothing: { alignItems: 'center', marginTop: 120 },
  pill: {
    maxWidth: 240,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 5,
    paddingRight: 12,
    borderRadius: 16,
    backgroundColor: colors.surfaceHigh,
  },
  face: { width: 22, height: 22, borderRadius: 11 },
  name: { ...textStyles.body, flexShrink: 1 },
  list: { flex: 1 },
});
