import { Image } from 'expo-image';
import Flag from 'lucide-react-native/icons/flag';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { sendEvent } from '#/analytics/sendEvent';
import type { Plot } from '#/character/memory/types';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import type { ChatStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { BackButton } from '#/ui/controls/BackButton';
import { IconButton } from '#/ui/controls/IconButton';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Unreachable } from '#/ui/loading/Unreachable';
import { formatTimestampToTimeAgo } from '#/ui/text/times';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { PlotChatList } from './PlotChatList';
import { useMemory } from './useMemory';

/** One memory, to be read like the chat that it came from. */
export function PlotDetailPage({ route, navigation }: StackScreenProps<ChatStackParamList, 'ChatMemory'>) {
  const { t } = useTranslation();
  const { characterId, plotId, isPublicMemory } = route.params;
  const { top } = useSafeAreaInsets();
  const { memory, hasFailed, retry } = useMemory(plotId, characterId);

  useEffect(() => {
    if (!characterId || !plotId) return;
    sendEvent('character_memory_content_exposure', {
      character_id: characterId,
      memory_id: plotId,
      platform: 'app',
    });
  }, [characterId, plotId]);

  const report = () =>
    navigation.navigate('ChatReport', {
      type: 'plot',
      plotId,
      characterId,
      isStory: 'false',
      isVideo: 'false',
    });

  return (
    <AppBackground safeArea={false}>
      {!!memory?.character?.image_url && (
        <Image source={transformImage(memory.character.image_url)} style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.header, { marginTop: top }]}>
        <View style={styles.round}>
          <BackButton size={28} />
        </View>
        {memory?.plot && isPublicMemory && (
          <View style={styles.round}>
            <IconButton icon={Flag} label={t('Report')} size={24} onPress={report} />
          </View>
        )}
      </View>
      {memory?.plot ? (
        <View style={styles.panel}>
          <TitleBar plot={memory.plot} creatorName={memory.creator?.nickname ?? ''} />
          <PlotChatList {...memory} />
        </View>
      ) : hasFailed ? (
        <Unreachable onRetry={retry} style={styles.nothing} />
      ) : (
        <EmptyState text={memory ? t('Memory not found') : `${t('Loading')}...`} style={styles.nothing} />
      )}
    </AppBackground>
  );
}

function TitleBar({ plot, creatorName }: { plot: Plot; creatorName: string }) {
  const { t } = useTranslation();
  const age = plot.created_at ? ` | ${formatTimestampToTimeAgo(Number(plot.created_at))}` : '';
  return (
    <View style={styles.titleBar}>
      <View style={styles.texts}>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {plot.title}
        </Text>
        <Text numberOfLines={1} style={styles.origin}>{`@${creatorName}${age}`}</Text>
      </View>
      <Text style={styles.count}>{`${plot.messages?.length ?? 0} ${t('messages')}`}</Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  nothing: { paddingTop: 120 },
  header: { flexDirection: 'row', justifyContent: 'space-between', padding: 12 },
  round: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: colors.shadeMedium,
  },
  panel: {
    flex: 1,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    overflow: 'hidden',
    backgroundColor: colors.shade,
  },
  titleBar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    backgroundColor: colors.scrim,
  },
  texts: { flex: 1, gap: 4 },
  title: textStyles.title,
  origin: { fontSize: 12, color: colors.textSecondary },
  count: {
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 12,
    fontSize: 12,
    color: colors.text,
    backgroundColor: colors.surfaceBright,
  },
});
