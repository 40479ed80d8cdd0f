import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Pencil from 'lucide-react-native/icons/pencil';
import Star from 'lucide-react-native/icons/star';
import StarOff from 'lucide-react-native/icons/star-off';
import Trash from 'lucide-react-native/icons/trash-2';
import UserRound from 'lucide-react-native/icons/user-round';
import { type ComponentProps, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useLater } from '#/lib/useLater';
import type { StackNavigation } from '#/navigation/routeTypes';
import { deleteProfileCard, setDefaultProfileCard } from '#/net/catalogueApi';
import { readInTurn } from '#/net/inTurn';
import { sendOnce } from '#/net/sendOnce';
import type { RoleCardInfo } from '#/net/types';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { Popover } from '#/ui/overlays/Popover';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { resolveRoleCardImageUri } from './resolveRoleCardImageUri';
import { useRoleCard } from './useRoleCard';

const DELETE_DIALOG_DELAY_MS = 1000;
const moving = LinearTransition.duration(220);

interface Props {
  character: RoleCardInfo;
  /** Opens the editor; without it, the navigator of the screen around the tile does. */
  navigation?: Pick<StackNavigation, 'navigate'>;
}

/** One of the user's role cards on their profile. */
export function RoleCard({ character: card, navigation }: Props) {
  const { t } = useTranslation();
  const picture = resolveRoleCardImageUri(card);
  const gender =
    card.gender &&
    (card.gender === 'male' ? t('Male') : t(card.gender === 'female' ? 'Female' : 'Other gender'));
  const summary = [gender, card.age, card.label].filter(Boolean).join(' | ') || t('None');
  return (
    <Animated.View layout={moving} style={styles.tile}>
      <View style={styles.picture}>
        {picture ? (
          <Image source={picture} recyclingKey={picture} style={StyleSheet.absoluteFill} />
        ) : (
          <Icon icon={UserRound} size={s(32)} color={colors.textMuted} />
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.nameRow}>
          <Text numberOfLines={1} style={styles.name}>
            {card.nickname}
          </Text>
          {card.make_default && <Text style={styles.tag}>{t('Default')}</Text>}
        </View>
        <Text numberOfLines={1} style={styles.summary}>
          {summary}
        </Text>
      </View>
      {/* A tile that is used again for another card must not keep this one's dialog. */}
      <Options key={card.profile_card_id} character={card} navigation={navigation} />
    </Animated.View>
  );
}

function Options({ character: { profile_card_id = '', make_default }, navigation }: Props) {
  const { t } = useTranslation();
  const ownNavigation = useNavigation<StackNavigation>();
  const { mututeDefaultRoleCard, roleCardMutate } = useRoleCard();
  const [shown, setShown] = useState<'menu' | 'delete' | null>(null);
  const button = useRef<View>(null);
  const close = () => setShown(null);

  function edit() {
    close();
    (navigation ?? ownNavigation).navigate('ProfileStack', {
      screen: 'EditRoleCard',
      params: { profile_card_id },
    });
  }

  async function toggleDefault() {
    close();
    mututeDefaultRoleCard(profile_card_id);
    const choices = 'default role card';
    try {
      await sendOnce(choices, () => setDefaultProfileCard({ profile_card_id, make_default: !make_default }));
      showToast({ type: 'success', text2: t('Set Default successfully') });
    } catch {
      showToast({ type: 'error', text2: t('Please try again later') });
      readInTurn(choices, roleCardMutate).catch(() => {});
    }
  }

  function remove() {
    close();
    deleteProfileCard({ profile_card_id })
      .catch((error) => toastFailure(error, i18nKey('Please try again later')))
      .then(roleCardMutate);
  }

  return (
    <View ref={button} collapsable={false}>
      <IconButton icon={Ellipsis} label={t('More options')} onPress={() => setShown('menu')} />
      {shown === 'menu' && (
        <Popover aria-label={t('Role Card')} open onClose={close} anchor={button}>
          <View style={styles.menu}>
            <Entry icon={Pencil} text={t('Edit')} onPress={edit} />
            <Entry
              icon={make_default ? StarOff : Star}
              text={t(make_default ? 'Clear Default' : 'Default')}
              onPress={toggleDefault}
            />
            <Entry icon={Trash} text={t('Delete')} onPress={() => setShown('delete')} />
          </View>
        </Popover>
      )}
      {shown === 'delete' && <DeleteDialog onCancel={close} onConfirm={remove} />}
    </View>
  );
}

function Entry({
  icon,
  text,
  onPress,
}: Pick<ComponentProps<typeof Icon>, 'icon'> & { text: string; onPress: () => void }) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.entry}>
      <Icon icon={icon} size={s(18)} />
      <Text style={styles.entryText}>{text}</Text>
    </Pressable>
  );
}

function DeleteDialog(answers: { onCancel: () => void; onConfirm: () => void }) {
  const { t } = useTranslation();
  return (
    <WexlyModal
      open={useLater(DELETE_DIALOG_DELAY_MS)}
      content={t(
        'Are you sure you would like to delete this role card? Deleting it will not affect existing conversations.',
      )}
      okBtnText={t('Delete')}
      {...answers}
    />
  );
}

const styles = ScaledSheet.create({
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 12,
    marginBottom: 8,
    padding: 12,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  picture: {
    width: 64,
    height: 64,
    borderRadius: 32,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceHigh,
  },
  texts: { flex: 1, gap: 6 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { ...textStyles.heading, flexShrink: 1 },
  tag: {
    flexShrink: 0,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    fontSize: 11,
    color: colors.text,
    backgroundColor: colors.accent,
  },
  summary: textStyles.secondary,
  menu: { minWidth: 150, paddingVertical: 4, borderRadius: 10, backgroundColor: colors.panel },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 10, height: 42, paddingHorizontal: 14 },
  entryText: textStyles.body,
});
