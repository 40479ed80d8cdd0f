/*
 * Shows the crop window and settles the open request through `answer`: with the stage's area when
 * the user chooses, with nothing on cancel or a request to close. The stage is rendered only after
 * `onLayout` has reported a size, because its frame is computed from that. The window doesn't
 * close itself; it goes when `cropPicture` clears the request.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import type { Size } from '#/media/pictureFiles';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { CropStage, type CropStageHandle } from './CropStage';
import type { CropRequest } from './useCropRequest';

/** A window over everything: the picture behind its frame, and the two ways out. */
export function Cropper({ uri, size, frame, answer }: CropRequest) {
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const stage = useRef<CropStageHandle>(null);
  const [stageSize, setStageSize] = useState<Size>();
  const [isCutting, setIsCutting] = useState(false);

  function choose() {
    // Before the first layout there is no stage to ask, and the press does nothing.
    if (!stage.current) return;
    // Never set back: the window stays up while the file is written, and the buttons must not be
    // used again. A request to close during that time changes nothing, as the promise behind
    // `answer` settles only once.
    setIsCutting(true);
    answer(stage.current.getArea());
  }

  // The stage's size is its `key`, so a changed layout, such as after turning the device, starts
  // the crop anew.
  return (
    <ModalWindow open onRequestClose={() => answer()} aria-label={t('Crop')}>
      <View style={[styles.window, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={styles.stage} onLayout={({ nativeEvent }) => setStageSize(nativeEvent.layout)}>
          {stageSize && (
            <CropStage
              key={`${stageSize.width} ${stageSize.height}`}
              ref={stage}
              uri={uri}
              size={size}
              frame={frame}
              stageSize={stageSize}
            />
          )}
        </View>
        <View style={styles.buttons}>
          <WexlyButton
            text={t('Cancel')}
            type="secondary"
            disabled={isCutting}
            onPress={() => answer()}
            style={styles.button}
          />
          <WexlyButton text={t('Choose')} loading={isCutting} onPress={choose} style={styles.button} />
        </View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: 'black' },
  stage: { flex: 1, overflow: 'hidden' },
  buttons: { flexDirection: 'row', gap: 12, padding: 16 },
  button: { flex: 1 },
});
