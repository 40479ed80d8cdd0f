import dayjs from 'dayjs';
import Trash from 'lucide-react-native/icons/trash';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { LinearTransition, ZoomOut } from 'react-native-reanimated';
import { formStyles } from '#/create/pieces/formStyles';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import type { DraftRecord } from './draftApi';

const MOVE_MS = 180;

interface Props {
  draft: DraftRecord;
  /** Of the draft that is being loaded, if any. */
  loadingId: string;
  onLoad: () => void;
  onDelete: () => void;
}

export function DraftCard({ draft, loadingId, onLoad, onDelete }: Props) {
  const { t } = useTranslation();
  const isLoading = loadingId === draft.draft_id;
  return (
    <Animated.View
      role="listitem"
      layout={LinearTransition.duration(MOVE_MS)}
      exiting={ZoomOut.duration(MOVE_MS)}
      style={styles.card}
    >
      <View style={formStyles.row}>
        <Text numberOfLines={1} style={[textStyles.heading, formStyles.fill]}>
          {draft.title || t('Untitled Draft')}
        </Text>
        <IconButton
          icon={Trash}
          label={t('Delete')}
          size={24}
          color={colors.textMuted}
          onPress={loadingId ? undefined : onDelete}
        />
      </View>
      <Text numberOfLines={1} style={textStyles.secondary}>
        {draft.description || t('No Description')}
      </Text>
      <View style={formStyles.row}>
        <Text style={[textStyles.caption, formStyles.fill]}>
          {draft.updated_at ? dayjs.unix(draft.updated_at).locale('en').format('YYYY-MM-DD HH:mm') : '-'}
        </Text>
        <WexlyButton
          text={isLoading ? undefined : t('Load')}
          loading={isLoading}
          disabled={!!loadingId && !isLoading}
          onPress={onLoad}
          style={styles.load}
          textStyle={textStyles.small}
        />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, marginBottom: 12, padding: 14, borderRadius: 12, backgroundColor: colors.surface },
  load: { height: 30, minWidth: 72 },
});
