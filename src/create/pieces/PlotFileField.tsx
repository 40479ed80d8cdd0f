import { type RefObject, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type StoreApi, useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { sendEvent } from '#/analytics/sendEvent';
import { plotFileFields } from '#/create/stores/sharedFields';
import { getAppWindow, measureInAppWindow } from '#/platform/drawing/appWindow';
import { PlotUploader } from './PlotUploader';

type Fields = typeof plotFileFields & { is_plot_file_uploading: boolean; filling: number };

/** Either form's. */
type FormStore = Pick<StoreApi<Fields>, 'getState' | 'getInitialState' | 'subscribe'> & {
  setState: (change: Partial<Fields>) => void;
};

/** Reports once that the field has come into sight. The form calls `onMoved` as it scrolls. */
export function usePlotExposure() {
  const areaRef = useRef<View>(null);
  const isReported = useRef(false);
  function onMoved() {
    if (isReported.current) return;
    measureInAppWindow(areaRef.current, ({ y, height }) => {
      if (isReported.current || y < 0 || y + height <= 0 || y >= getAppWindow().height) return;
      isReported.current = true;
      sendEvent('plot_uploader_view');
    });
  }
  return { areaRef, onMoved };
}

interface Props {
  store: FormStore;
  areaRef: RefObject<View | null>;
  onMoved: () => void;
}

/** The text file of a form. */
export function PlotFileField({ store, areaRef, onMoved }: Props) {
  const [name, prefix, filling] = useStore(
    store,
    useShallow((state: Fields) => [state.plot_file_name, state.plot_file_prefix, state.filling] as const),
  );
  // An upload keeps the handlers of the moment when it began.
  function write(change: Partial<Fields>) {
    if (store.getState().filling === filling) store.setState(change);
  }
  return (
    <View ref={areaRef} onLayout={onMoved} collapsable={false} style={styles.area}>
      <PlotUploader
        key={filling}
        initialFileName={name}
        initialFilePrefix={prefix}
        onUploadStart={() => write({ is_plot_file_uploading: true })}
        onUploadEnd={() => write({ is_plot_file_uploading: false })}
        onUploadSuccess={(plot_file_key, plot_file_name, plot_file_prefix) =>
          write({ plot_file_key, plot_file_name, plot_file_prefix })
        }
        onDelete={() => write(plotFileFields)}
        onUploaderClick={() => sendEvent('plot_uploader_click')}
        onFileSelected={(file_type, file_size) => sendEvent('plot_file_selected', { file_type, file_size })}
        onUploadComplete={(file_type, file_size) =>
          sendEvent('plot_upload_success', { file_type, file_size })
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ area: { marginTop: 10 } });
