import { Image } from 'expo-image';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import ImageIcon from 'lucide-react-native/icons/image';
import X from 'lucide-react-native/icons/x';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, Text, TextInput, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { keepFocus } from '#/platform/keyboard/keepFocus';
import { useIsTyping } from '#/platform/keyboard/useIsTyping';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { LineSpace } from '#/ui/text/LineSpace';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { type CommentItem, type CommentTarget, LONGEST_COMMENT } from './commentApi';
import { useCommentDraft } from './useCommentDraft';

interface Props {
  target: CommentTarget;
  replyTo?: CommentItem;
  onCancelReply: () => void;
  /** With the comment that was being answered when it was sent. */
  onPublishSuccess: (commentId: string, answered?: CommentItem) => void;
}

/** A pill that opens to a box while the user types. Both are the same field, so that it keeps its focus. */
export function CommentInput({ target, replyTo, onCancelReply, onPublishSuccess }: Props) {
  const { t } = useTranslation();
  const field = useRef<TextInput>(null);
  const draft = useCommentDraft(target);
  const [isOpen, focusHandlers] = useIsTyping();
  const replyHint = replyTo && t('Reply @{{nickname}}', { nickname: replyTo.user.nickname });
  const prompt = replyHint ?? t('Share your thoughts here');

  useEffect(() => {
    if (replyTo) field.current?.focus();
  }, [replyTo]);

  const [posted, setPosted] = useState<string>();
  const rest = useEffectEvent(() => {
    const hasBegunNext = draft.text || draft.picture || replyTo;
    if (!hasBegunNext) field.current?.blur();
  });
  useEffect(() => {
    if (posted) rest();
  }, [posted]);

  async function send() {
    const commentId = await draft.send(replyTo);
    if (!commentId) return;
    onPublishSuccess(commentId, replyTo);
    setPosted(commentId);
  }

  const buttons = (
    <View {...keepFocus} style={[styles.buttons, isOpen && styles.toolbar]}>
      <Pressable
        role="button"
        aria-label={t('Add a picture')}
        disabled={draft.isPicking}
        onPress={() => draft.pick(() => field.current?.focus())}
        style={styles.button}
      >
        <Icon icon={ImageIcon} size={s(22)} color={draft.picture ? colors.accentLight : colors.text} />
      </Pressable>
      <Pressable
        role="button"
        aria-label={t('Send')}
        onPress={send}
        style={({ pressed }) => [styles.button, styles.send, pressed && styles.pressed]}
      >
        <Icon icon={ArrowUp} size={s(20)} />
      </Pressable>
    </View>
  );

  return (
    <View style={styles.bar}>
      {replyHint && (
        <View {...keepFocus} style={styles.row}>
          <Text numberOfLines={1} style={styles.hint}>
            {replyHint}
          </Text>
          <IconButton icon={X} size={s(24)} label={t('Cancel')} onPress={onCancelReply} />
        </View>
      )}
      <View style={isOpen ? styles.box : styles.pill}>
        <View style={styles.fieldPlace}>
          {!isOpen && <LineSpace style={styles.field} />}
          <TextInput
            ref={field}
            {...focusHandlers}
            multiline
            scrollEnabled={isOpen}
            maxLength={LONGEST_COMMENT}
            value={draft.text}
            onChangeText={draft.setText}
            aria-label={prompt}
            placeholder={prompt}
            placeholderTextColor={colors.textFaint}
            style={[styles.field, styles.input]}
          />
        </View>
        {isOpen ? (
          <View {...keepFocus} style={styles.attachments}>
            {draft.picture && (
              <View>
                <Image source={draft.picture} style={styles.thumbnail} />
                <IconButton
                  icon={X}
                  size={s(20)}
                  label={t('Remove the picture')}
                  onPress={draft.removePicture}
                  style={styles.remove}
                />
              </View>
            )}
            <Text style={styles.counter}>{`${draft.text.length}/${LONGEST_COMMENT}`}</Text>
          </View>
        ) : (
          buttons
        )}
      </View>
      {isOpen && buttons}
    </View>
  );
}

const styles = ScaledSheet.create({
  bar: { paddingHorizontal: 12, paddingVertical: 8, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 4 },
  hint: { ...textStyles.secondary, flex: 1 },
  pill: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 4,
    borderRadius: 20,
    backgroundColor: colors.surfaceHigh,
  },
  box: { height: 164, padding: 12, gap: 4, borderRadius: 16, backgroundColor: colors.surfaceHigh },
  fieldPlace: { flex: 1 },
  field: { ...textStyles.body, lineHeight: 20 },
  input: {
    position: 'absolute',
    inset: 0,
    padding: 0,
    textAlignVertical: 'top',
    outlineWidth: 0,
    overflow: 'hidden',
  },
  attachments: { flexDirection: 'row', alignItems: 'flex-end' },
  thumbnail: { width: 56, height: 56, borderRadius: 8 },
  remove: { position: 'absolute', top: -6, right: -6, borderRadius: 10, backgroundColor: colors.scrimDense },
  counter: { ...textStyles.caption, marginLeft: 'auto' },
  buttons: { flexDirection: 'row', gap: 4 },
  toolbar: { justifyContent: 'space-between' },
  button: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  send: { borderRadius: 16, backgroundColor: colors.accent },
  pressed: { transform: [{ scale: 0.9 }] },
});
