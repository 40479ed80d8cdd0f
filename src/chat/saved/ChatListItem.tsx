import dayjs from 'dayjs';
import { Image } from 'expo-image';
import Check from 'lucide-react-native/icons/check';
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash-2';
import { type ComponentProps, useState } from 'react';
import { Pressable, Text, TextInput, View } from 'react-native';
import { wordsOf } from '#/chat/text/wordsOf';
import type { SavedConversation } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { formatDigits } from '#/ui/text/times';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

const LONGEST_TITLE = 60;

export function formatSavedChatTime(seconds: number, language = 'en'): string {
  const time = dayjs.unix(seconds);
  if (time.isSame(dayjs(), 'day')) return time.format('HH:mm');
  if (!time.isSame(dayjs(), 'year')) return time.format('YYYY/MM/DD');
  return `${formatDigits(time, 'MM/DD', language)} ${time.format('HH:mm')}`;
}

interface Props {
  item: SavedConversation;
  characterName: string;
  /** One of the conversations is being opened or deleted. */
  isLoading: boolean;
  /** Somebody begins to type a new title. */
  onFocus: () => void;
  onContinue: () => Promise<unknown>;
  onRename: (title: string) => Promise<unknown>;
  onDelete: () => void;
}

export function ChatListItem({
  item,
  characterName,
  isLoading,
  onFocus,
  onContinue,
  onRename,
  onDelete,
}: Props) {
  const { t, language } = useTranslation();
  const [typed, setTyped] = useState<string>();
  /** The new title, until the service has kept or refused it. */
  const [sent, setSent] = useState<string>();
  const [dialog, setDialog] = useState<'continue' | 'delete'>();
  const title = sent ?? item.conversation_name ?? '';
  const lastMessage = inBrief(wordsOf(item.last_message_content ?? '', characterName, language));
  const closeDialog = () => setDialog(undefined);

  async function save() {
    setSent(typed);
    setTyped(undefined);
    await onRename(typed ?? '');
    setSent((newest) => (newest === typed ? undefined : newest));
  }

  return (
    <View role="group" aria-label={title} style={[styles.card, item.is_active && styles.active]}>
      <View style={styles.top}>
        {typed === undefined ? (
          <Text numberOfLines={6} style={styles.title}>
            {title}
          </Text>
        ) : (
          <TextInput
            autoFocus
            onFocus={onFocus}
            value={typed}
            maxLength={LONGEST_TITLE}
            onChangeText={setTyped}
            onSubmitEditing={save}
            placeholder={t('Input title')}
            placeholderTextColor={colors.textMuted}
            style={[styles.title, styles.field]}
          />
        )}
        <View style={styles.tools}>
          {typed === undefined ? (
            <Tool key="rename" icon={Pencil} label={t('Rename')} onPress={() => setTyped(title)} />
          ) : (
            <Tool key="save" icon={Check} label={t('Save')} isLit onPress={save} />
          )}
          <Tool
            icon={Trash}
            label={t('Delete')}
            disabled={item.is_active}
            onPress={() => setDialog('delete')}
          />
        </View>
      </View>
      <View style={styles.facts}>
        <Image
          source={item.role_card_pic || require('#/assets/images/default-avatar.png')}
          alt=""
          style={styles.rolePicture}
        />
        <Text numberOfLines={1} style={[styles.fact, styles.roleName]}>
          {item.role_nickname}
        </Text>
        {!!item.last_message_time && (
          <Text style={styles.fact}>{`|  ${formatSavedChatTime(item.last_message_time, language)}`}</Text>
        )}
      </View>
      <Text numberOfLines={5} style={styles.message}>
        {lastMessage.replace(/\s+/g, ' ') || t('No messages yet')}
      </Text>
      <WexlyButton
        block
        text={t('Continue')}
        primaryColor={colors.surfaceBright}
        disabled={item.is_active}
        disabledStyleMode="opacity"
        textStyle={styles.white}
        disabledTextStyle={styles.white}
        onPress={() => setDialog('continue')}
        style={styles.continue}
      />

      <CommonNoticeModal
        open={dialog === 'continue'}
        description={t('Start a new chat from here? Your current chat will be saved.')}
        descriptionStyle={styles.question}
        confirmButtonText={t('Start from here')}
        loading={isLoading}
        onConfirm={() => isLoading || void onContinue().then(closeDialog)}
        onClose={closeDialog}
      />
      <CommonNoticeModal
        open={dialog === 'delete'}
        description={t('Are you sure you want to delete this saved chat?')}
        descriptionStyle={styles.question}
        confirmButtonText={t('Delete')}
        onConfirm={() => {
          closeDialog();
          onDelete();
        }}
        showActionButton
        actionButtonText={t('Cancel')}
        actionBtnStyle="primary"
        buttonDirection="row"
        onAction={closeDialog}
        onClose={closeDialog}
      />
    </View>
  );
}

interface ToolProps extends Pick<ComponentProps<typeof Icon>, 'icon'> {
  label: string;
  isLit?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

const Tool = ({ icon, label, isLit, disabled, onPress }: ToolProps) => (
  <Pressable
    role="button"
    aria-label={label}
    disabled={disabled}
    onPress={onPress}
    style={[styles.tool, isLit && styles.lit, disabled && styles.dim]}
  >
    <Icon icon={icon} size={s(20)} />
  </Pressable>
);

const styles = ScaledSheet.create({
  card: {
    gap: 10,
    marginTop: 24,
    marginHorizontal: 16,
    padding: 14.5,
    paddingTop: 6,
    borderRadius: 20,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: colors.surface,
  },
  active: { borderColor: colors.text, backgroundColor: colors.surfaceHigh },
  top: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', marginBottom: -8 },
  title: { ...textStyles.label, width: 200, paddingVertical: 10 },
  field: {
    paddingHorizontal: 0,
    paddingBottom: 9,
    borderBottomWidth: 1,
    borderColor: colors.outline,
    outlineWidth: 0,
  },
  tools: { flexDirection: 'row', marginRight: -8 },
  tool: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  lit: { backgroundColor: colors.surfaceBright },
  dim: { opacity: 0.3 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  rolePicture: { width: 16, height: 16, borderRadius: 8 },
  fact: { ...textStyles.caption, color: colors.textSoft },
  roleName: { flexShrink: 1, maxWidth: 230 },
  message: { ...textStyles.small, minHeight: 90, lineHeight: 18, color: colors.textSecondary },
  continue: { height: 40 },
  white: { color: colors.text },
  question: { color: colors.text, opacity: 1 },
});
