import FileText from 'lucide-react-native/icons/file-text';
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { uploadPlotFile, uploadPlotFileKey } from '#/create/createApi';
import { toOneLine } from '#/create/stores/sharedFields';
import { useMutation } from '#/create/useMutation';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { readTextFile } from '#/platform/files/files';
import { type PickedTextFile, pickTextFile } from '#/platform/files/textFilePicker';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { formStyles } from './formStyles';
import { RoundButton } from './RoundButton';

const MOST_BYTES = 2 * 1024 * 1024;

interface Props {
  /** Of the file that is attached. */
  initialFileName?: string;
  initialFilePrefix?: string;
  onUploadSuccess: (key: string, fileName: string, prefix: string) => void;
  onDelete: () => void;
  onUploadStart: () => void;
  onUploadEnd: () => void;
  onUploaderClick?: () => void;
  onFileSelected?: (kind: 'txt', size: number) => void;
  onUploadComplete?: (kind: 'txt', size: number) => void;
}

async function readPrefix(uri: string): Promise<string> {
  try {
    return toOneLine((await readTextFile(uri)).slice(0, 100)).slice(0, 30);
  } catch (error) {
    console.warn('Failed to read file prefix', error);
    return '';
  }
}

/** Takes a novel, a script or the description of a world as a plain text file. */
export function PlotUploader({ initialFileName: fileName, initialFilePrefix: prefix, ...events }: Props) {
  const { t } = useTranslation();
  const upload = useMutation(uploadPlotFileKey, ({ uri, name }: PickedTextFile) => uploadPlotFile(uri, name));
  const refuse = (text2: string) => showToast({ type: 'error', text2 });

  async function choose() {
    events.onUploaderClick?.();
    const file = await pickTextFile().catch((error) => logFailure('Failed to pick a file:', error));
    if (!file) return;
    const { size = 0, name } = file;
    if (size > MOST_BYTES) return refuse(t('File size exceeds 2MB.'));
    if (file.mimeType !== 'text/plain' && !name.endsWith('.txt'))
      return refuse(t('Only TXT files are supported.'));
    events.onFileSelected?.('txt', size);
    const beginning = await readPrefix(file.uri);
    events.onUploadStart();
    try {
      events.onUploadSuccess((await upload.trigger(file)).key, name, beginning);
      events.onUploadComplete?.('txt', size);
    } catch {
      refuse(t('Upload Failed'));
    }
    events.onUploadEnd();
  }

  if (fileName) {
    return (
      <View style={styles.card}>
        <Icon icon={FileText} size={32} color={colors.accentLight} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={textStyles.body}>
            {fileName.replace(/\.txt$/, '')}
          </Text>
          <Text numberOfLines={1} style={textStyles.caption}>
            {prefix}
          </Text>
        </View>
        <RoundButton
          icon={X}
          label={t('Remove file')}
          onPress={events.onDelete}
          style={formStyles.topRight}
        />
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      disabled={upload.isMutating}
      onPress={choose}
      style={[formStyles.dashedBox, styles.box]}
    >
      {upload.isMutating ? <Loading /> : <Icon icon={Plus} size={20} color={colors.textSecondary} />}
      {!upload.isMutating && <Text style={textStyles.small}>{t('TXT')}</Text>}
      <Text style={formStyles.hint}>{t(upload.isMutating ? 'Uploading…' : 'Up to 2MB')}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { height: 96, gap: 3 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 14,
    paddingRight: 36,
    borderRadius: 10,
    backgroundColor: colors.surfaceRaised,
  },
  texts: { flex: 1, gap: 3 },
});
