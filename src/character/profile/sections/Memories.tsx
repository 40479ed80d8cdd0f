import { useNavigation } from '@react-navigation/native';
import Link from 'lucide-react-native/icons/link-2';
import MessageCircle from 'lucide-react-native/icons/message-circle-more';
import { Pressable, Text, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getCharacterPlotList } from '#/character/memory/plotApi';
import { usePreview } from '#/character/profile/usePreview';
import { useRecord } from '#/character/profile/useRecord';
import { RoundPicture } from '#/character/RoundPicture';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { Icon } from '#/ui/icons/Icon';
import { formatCount } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { Panel, panelStyles } from './Panel';

const SHOWN = 3;

export function Memories({ id }: { id: string }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { imageUrl } = useRecord(id, 'imageUrl');
  const nsfw = useConfigPersistStore((state) => !!state.nsfw);
  const { page } = usePreview(['newest memories', id, nsfw], () =>
    getCharacterPlotList({ character_id: id, nsfw, is_reverse: false, page: 0, size: SHOWN }),
  );
  const total = page?.total ?? 0;
  const linkOfNone = page ? t('No Memory') : t('View All ');
  const open = (plotId: string) =>
    navigation.navigate('ChatDetail', { screen: 'ChatMemory', params: { characterId: id, plotId } });

  return (
    <Panel
      title={t('Memory')}
      link={total > 0 ? `${t('View All ')}(${formatCount(total)})` : linkOfNone}
      onLink={() => navigation.navigate('MemoryListPage', { characterId: id, nsfw: nsfw ? '1' : '0' })}
    >
      {total > 0 &&
        page?.plots.slice(0, SHOWN).map(({ plot_id, creator_id, title, messages }) => (
          <Pressable key={plot_id} role="link" onPress={() => open(plot_id)} style={panelStyles.row}>
            <View style={styles.faces}>
              <RoundPicture address={page.creators?.[creator_id]?.avatar_url} size={28} />
              <Icon icon={Link} size={s(14)} color={colors.textSecondary} />
              <RoundPicture address={imageUrl && transformImage(imageUrl)} size={28} />
            </View>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
            <View style={styles.count}>
              <Icon icon={MessageCircle} size={s(16)} color={colors.textSecondary} />
              <Text style={panelStyles.note}>{messages?.length ?? 0}</Text>
            </View>
          </Pressable>
        ))}
    </Panel>
  );
}

const styles = ScaledSheet.create({
  faces: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  title: { ...textStyles.body, flex: 1 },
  count: { minWidth: 28, alignItems: 'center' },
});
