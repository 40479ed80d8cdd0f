import { useNavigation } from '@react-navigation/native';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { Pressable, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { RoleCardSection } from '#/chat/input/tools/RoleCardSection';
import { useTranslation } from '#/i18n/useTranslation';
import { VectorAnimation } from '#/media/VectorAnimation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import type { RoleCardInfo } from '#/net/types';
import { ChatModeType } from '#/stores/chatModes';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

interface Props {
  characterId: string;
  roleCard?: RoleCardInfo | null;
  userNickname?: string;
}

/** Who the user is, whether the story plays by itself, and the way back to the ordinary chat. */
export function InteractivePlaybackControls({ characterId, roleCard, userNickname }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const { bottom } = useSafeAreaInsets();
  const isAutoplay = useChatPersistStore((state) => state.interactiveAutoplayEnabled);

  function exit() {
    useChatPersistStore.getState().setChatMode(ChatModeType.NORMAL);
    navigation.replace('ChatDetailPage', { characterId, isStory: false });
  }

  return (
    <View style={[styles.row, { bottom: bottom + s(12) }]}>
      <RoleCardSection
        switchesAtOnce
        characterId={characterId}
        userRoleCard={roleCard}
        fallbackName={userNickname}
      />
      <View style={styles.group}>
        <Pressable
          role="switch"
          aria-label={t('Autoplay')}
          aria-checked={isAutoplay}
          hitSlop={6}
          onPress={() => useChatPersistStore.getState().setInteractiveAutoplayEnabled(!isAutoplay)}
          style={styles.button}
        >
          <VectorAnimation
            source="AutoplayToggleAnimation"
            loop
            progress={isAutoplay ? undefined : 0}
            style={styles.animation}
          />
        </Pressable>
        <Pressable
          role="button"
          aria-label={t('Exit Interactive Mode')}
          hitSlop={6}
          onPress={exit}
          style={styles.button}
        >
          <Icon icon={MessagesSquare} size={s(18)} />
        </Pressable>
      </View>
    </View>
  );
}

const styles = ScaledSheet.create({
  row: {
    position: 'absolute',
    left: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  group: { flexDirection: 'row', gap: 12 },
  button: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors.shade,
  },
  animation: { width: 32, height: 32 },
});
