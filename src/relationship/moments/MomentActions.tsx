import Download from 'lucide-react-native/icons/download';
import Send from 'lucide-react-native/icons/send';
import Trash2 from 'lucide-react-native/icons/trash-2';
import Wallpaper from 'lucide-react-native/icons/wallpaper';
import { type ReactNode, type Ref, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { useChatBackground } from '#/chat/settings/background/useChatBackground';
import { useTranslation } from '#/i18n/useTranslation';
import { PhotoPermissionError, saveMediaToStorage } from '#/media/saveMediaToStorage';
import { logFailure } from '#/net/logFailure';
import { showAlert } from '#/platform/showAlert';
import { inSeries } from '#/platform/touch/quickTaps';
import { relationshipAccent } from '#/relationship/levelLook';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { DeleteConfirmModal } from '#/ui/overlays/DeleteConfirmModal';
import { colors } from '#/ui/theme/colors';
import { showToast } from '#/ui/toasts/showToast';
import { FavoriteStar } from './MomentCard';
import type { MomentItem } from './momentsApi';

export interface MomentHandlers {
  item: MomentItem;
  onCollect: () => void;
  onPublish: () => Promise<void>;
  onDelete: () => Promise<void>;
}

interface Props extends MomentHandlers {
  /** The copy that is on the screen: it is the one that is saved. */
  file: string;
}

type Action = 'save' | 'background' | 'delete' | 'publish';

/** The buttons beside a moment. Each is busy by itself. */
export function MomentActions({ item, file, onCollect, onPublish, onDelete }: Props) {
  const { t } = useTranslation();
  const { material_id, material_type, material_url } = item;
  const [running, setRunning] = useState<Action[]>([]);
  const [isConfirming, setConfirming] = useState(false);
  const { standsOn, setBackgroundPaper } = useChatBackground({ characterId: item.item_id });
  const isBackground = standsOn(material_id, material_url);
  const isPicture = material_type === 'image';
  const canPublish = !isPicture && material_id.startsWith('long_video_task') && !item.is_published;

  async function run(
    action: Action,
    work: Promise<unknown>,
    onDone: () => void,
    onError: (error: unknown) => void,
  ) {
    setRunning((actions) => [...actions, action]);
    await work.then(onDone, onError);
    setRunning((actions) => actions.filter((other) => other !== action));
  }

  function save() {
    const name = isPicture ? `wexly_img_${Date.now()}.jpg` : `wexly_video_${Date.now()}.mp4`;
    return run(
      'save',
      saveMediaToStorage(file, material_type, { album: 'Wexly', name }),
      () => showAlert(t('Download Successful'), t('Saved to your album')),
      (error) =>
        error instanceof PhotoPermissionError
          ? showAlert(t('Permission Required'), t('Album permission is required to save media files'))
          : showAlert(t('Download Failed'), t('Please try again later')),
    );
  }

  function toggleBackground() {
    if (!isBackground) sendEvent('chat_set_background_click', { scene: 'my_moments' });
    return run(
      'background',
      isBackground ? setBackgroundPaper('default') : setBackgroundPaper('moment', material_id, material_url),
      () =>
        showToast({ type: 'success', text2: isBackground ? t('Reset background') : t('Set as background') }),
      () => showToast({ type: 'error', text2: t('Set background failed') }),
    );
  }

  function remove() {
    setConfirming(false);
    return run(
      'delete',
      onDelete(),
      () => showToast({ type: 'success', text2: t('Moment deleted successfully') }),
      (error) => {
        logFailure('Unable to delete moment, please try again later:', error);
        showToast({ type: 'error', text2: t('Unable to delete moment, please try again later') });
      },
    );
  }

  const publish = () =>
    run(
      'publish',
      onPublish(),
      () => showAlert(t('Video published')),
      (error) => {
        logFailure('Failed to publish video:', error);
        showAlert(t('Failed to publish video, please try again'));
      },
    );

  return (
    <View style={styles.column}>
      <Button label={t('Favorite')} isOn={!!item.is_collected} onPress={onCollect}>
        <FavoriteStar isOn={!!item.is_collected} size={24} />
      </Button>
      <Button label={t('Save')} isBusy={running.includes('save')} onPress={save}>
        <Icon icon={Download} />
      </Button>
      {isPicture && (
        <Button
          label={t('Set as background')}
          isOn={isBackground}
          isBusy={running.includes('background')}
          onPress={toggleBackground}
        >
          <Icon icon={Wallpaper} color={isBackground ? relationshipAccent : colors.text} />
        </Button>
      )}
      <Button label={t('Delete')} isBusy={running.includes('delete')} onPress={() => setConfirming(true)}>
        <Icon icon={Trash2} />
      </Button>
      {canPublish && (
        <Button
          ref={inSeries('unasked')}
          label={t('Publish')}
          isBusy={running.includes('publish')}
          onPress={publish}
        >
          <Icon icon={Send} />
        </Button>
      )}
      <DeleteConfirmModal open={isConfirming} onClose={() => setConfirming(false)} onConfirm={remove} />
    </View>
  );
}

interface ButtonProps {
  label: string;
  /** Of a button that switches something. */
  isOn?: boolean;
  isBusy?: boolean;
  onPress: () => void;
  children: ReactNode;
  ref?: Ref<View>;
}

const Button = ({ label, isOn, isBusy, onPress, children, ref }: ButtonProps) => (
  <Pressable
    ref={ref}
    role={isOn === undefined ? 'button' : 'checkbox'}
    aria-label={label}
    aria-checked={isOn}
    disabled={isBusy}
    onPress={onPress}
    style={[styles.button, isBusy && styles.busy]}
  >
    {isBusy ? <Loading size={24} color={colors.text} /> : children}
  </Pressable>
);

const styles = StyleSheet.create({
  column: { position: 'absolute', top: 38, right: 16, gap: 16 },
  button: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
    backgroundColor: colors.scrim,
  },
  busy: { opacity: 0.5 },
});
