import { useNavigation } from '@react-navigation/native';
import Brain from 'lucide-react-native/icons/brain';
import { Pressable, Text, View } from 'react-native';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { useChatModal } from '#/chat/dialogs/useChatModal';
import { partsOfModelLabel } from '#/chat/settings/model/modelLabel';
import { reportModelStep } from '#/chat/settings/model/reportModelStep';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { MODAL_IDS, useChatModalStore } from '#/stores/useChatModalStore';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { Icon } from '#/ui/icons/Icon';
import { ConnectedTooltip } from '#/ui/overlays/ConnectedTooltip';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

const memoryFull = [
  i18nKey(
    "The character's memory is full. They might forget earlier details as you continue to chat. To prevent this, you can expand their memory in the Memory & Model settings.",
  ),
  i18nKey('Note: Using more memory increases the gem cost per message.'),
];

/** The model that answers in this chat; leads to the choice of models, and carries the hints about it. */
export function ModelButton({ characterId, isStory }: { characterId: string; isStory: boolean }) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const name = useConfigPersistStore((state) => (isStory ? state.storyChatModelName : state.chatModelName));
  const isMemoryFull = useChatModalStore((state) => state.memoryLimitGuideOpen);
  const hasDot = useChatModalStore((state) => state.memoryLimitGuideRedDotOpen);
  const costGuide = useFirstTimeGuide(GuideRegistryKey.STORY_FIRST_ENTER_SHOWN);
  const costTurn = useChatModal(MODAL_IDS.STEP_3, isStory && costGuide.isDue);

  function chooseModel() {
    hapticsFeedbackLight();
    reportModelStep('chat_model_selection_click', characterId);
    useChatModalStore.getState().clearMemoryLimitGuide();
    navigation.navigate('ChooseModel', { characterId });
  }

  return (
    <ConnectedTooltip
      visible={isMemoryFull}
      onClose={useChatModalStore.getState().closeMemoryLimitGuidePopup}
      content={{ emoji: '⚠️', text: memoryFull.map((line) => t(line)).join('\n') }}
      style={{ width: 320 }}
      closeOnOverlayPress={false}
      showCloseButton
      modalType="portal"
      portalHost="ChatGuideTooltip"
    >
      <Pressable
        role="button"
        aria-label={`${t('Choose a Model')} ${name}`}
        hitSlop={6}
        onPress={chooseModel}
        style={styles.button}
      >
        <ConnectedTooltip
          visible={costTurn.visible}
          onClose={() => {
            costTurn.close();
            costGuide.markSeen();
          }}
          content={{
            emoji: '🌟',
            text: t('Multi-character costs differ. Pick a model for the best experience!'),
          }}
        >
          <View style={styles.icon}>
            <Icon icon={Brain} size={s(18)} />
            {hasDot && <View style={styles.dot} />}
          </View>
        </ConnectedTooltip>
        {!!name && <ModelLabel label={name} />}
      </Pressable>
    </ConnectedTooltip>
  );
}

function ModelLabel({ label }: { label: string }) {
  const [name, memory] = partsOfModelLabel(label);
  return (
    <View style={styles.label}>
      <Text numberOfLines={1} style={[styles.text, styles.name]}>
        {name}
      </Text>
      <Text style={styles.text}>{memory}</Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  button: {
    maxWidth: 97,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 16,
    backgroundColor: colors.shade,
  },
  icon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: '#F35757',
  },
  label: { maxWidth: 64, flexDirection: 'row', marginLeft: -4, marginRight: 5 },
  text: { fontSize: 11, color: 'rgba(255, 255, 255, 0.8)' },
  name: { flexShrink: 1 },
});
