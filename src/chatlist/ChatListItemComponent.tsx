/*
 * Draws one row of the chat list and, under it, the buttons that a swipe uncovers. The state named
 * place ties gesture, buttons and tap together: it goes from 'still' to 'moved' when the row is
 * opened, to 'closing' when it starts to close, and back to 'still' once it has closed. Pinning
 * waits for the request and then changes the pages of the list through mutate. Deleting is left to
 * the parent, which gets the item and a flag for its dialog. Level data comes from a store and not
 * through the props.
 */
import { Image } from 'expo-image';
import Pin from 'lucide-react-native/icons/pin';
import Phone from 'lucide-react-native/icons/smartphone';
import { memo, type RefObject, useRef, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import ReanimatedSwipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { updateChatPinned, updateChatUnpinned } from '#/chatdata/chatApi';
import type { ChattedItem } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { inBrief } from '#/lib/cutText';
import { transformImage } from '#/media/transformImage';
import { isMulti } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import { opensByMenuKey } from '#/platform/keyboard/menuKey';
import { takeOverTouch } from '#/platform/touch/takeOverTouch';
import { getLevelColor, getLevelImage } from '#/relationship/levelLook';
import { useUserStore } from '#/stores/useUserStore';
import { BadgeDot } from '#/ui/icons/BadgeDot';
import { CastBadge } from '#/ui/icons/cardBadges';
import { Icon } from '#/ui/icons/Icon';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { withPinToggled } from './chattedPages';
import { formatRowTime, getLastMessageText } from './rowTexts';
import { StreakIcon } from './StreakIcon';
import { SwipeActions } from './SwipeActions';
import { useChatListStore } from './useChatListStore';
import { useOpenChattedItem } from './useOpenChattedItem';
import type { ChattedListChange } from './useUserChattedList';

/** Above and below a row lies half of the space between two. */
export const ROW_SPACE = 24;
/**
 * The space is added after scaling and does not grow with the screen: if s(48) gives 60, a row is
 * 84 high.
 */
export const ROW_HEIGHT = s(48) + ROW_SPACE;

interface Props {
  item: ChattedItem;
  /**
   * Empty when there is no draft; the row then shows the last message, or a notice if that is
   * empty too.
   */
  draftText: string;
  /** Milliseconds. */
  draftTime?: number;
  /** When it began. */
  today: number;
  /**
   * Takes a function from the old pages to the new ones. It serves the pin here and is also handed
   * to the hook that opens a chat.
   */
  mutate: ChattedListChange;
  /** With the place of its methods: they are new ones after each drawing. */
  onSwipeOpen: (row: RefObject<SwipeableMethods | null>) => void;
  setSelectedItem: (item: ChattedItem) => void;
  setDeleteModalShow: (show: boolean) => void;
}

/** One chat of the list. A tap resumes it, a swipe to the left uncovers what can be done with it. */
export const ChatListItemComponent = memo(function ChatListItemComponent({
  item,
  draftText,
  draftTime,
  today,
  mutate,
  onSwipeOpen,
  setSelectedItem,
  setDeleteModalShow,
}: Props) {
  const { t, language } = useTranslation();
  // Empty until the swipeable is mounted, hence the optional calls on it.
  const swipe = useRef<SwipeableMethods>(null);
  const open = useOpenChattedItem('list', mutate);
  /** Whether the row is moved aside, by a finger or for good. */
  const [place, setPlace] = useState<'still' | 'moved' | 'closing'>('still');
  // Such a row has its own badge, which goes before the cast badge, and shows neither level,
  // streak nor draft text.
  const isMiniPhone = item.chat_mode === 'mini_phone';

  // Closes the row before the request starts: this sets place to 'closing', and the buttons take
  // no further tap while they slide away. The item is the one from the render that made this
  // function, so request, page change and toast go by the same is_pinned, even if the list changes
  // during the wait.
  const togglePin = async () => {
    swipe.current?.close();
    try {
      await (item.is_pinned ? updateChatUnpinned : updateChatPinned)(item);
      // Comes after the awaited request, so a failed one skips it and leaves the pages as they
      // were; nothing has to be rolled back.
      mutate((pages) => withPinToggled(pages, item));
      showToast({
        type: 'success',
        text2: t(item.is_pinned ? 'Unpinned successfully' : 'Pinned successfully'),
      });
    } catch (error) {
      // One handler serves both directions, so the toast is chosen by the state before the tap: a
      // pinned chat reports a failed unpinning.
      logFailure('Failed to change the pin of a chat:', error);
      showToast({ type: 'error', text2: t(item.is_pinned ? 'Unpinned failed' : 'Pinned failed') });
    }
  };

  // The time on the right is that of the draft if there is one. It is in milliseconds already,
  // while latest_time is in seconds: 1700000000 becomes 1700000000000. Below it there is room for
  // one mark, and an unseen push message goes before the pin, so a pinned chat shows its pin again
  // once the message is viewed.
  return (
    <ReanimatedSwipeable
      ref={swipe}
      friction={2}
      rightThreshold={40}
      overshootRight={false}
      onSwipeableOpenStartDrag={() => {
        // Set with the first movement, because SwipeActions draws no buttons for a row that is
        // 'still'. From here until the row has fully closed, a tap on it closes it and does not
        // open the chat. The check in onSwipeableWillClose keeps a resting row at 'still';
        // otherwise 'closing' would draw buttons under it.
        setPlace('moved');
        takeOverTouch();
      }}
      // Also called for a row that lies still.
      onSwipeableWillClose={() => setPlace((before) => (before === 'moved' ? 'closing' : before))}
      onSwipeableClose={() => setPlace('still')}
      onSwipeableCloseStartDrag={takeOverTouch}
      onSwipeableWillOpen={() => onSwipeOpen(swipe)}
      renderRightActions={(_, drag) => (
        <SwipeActions
          isShown={place !== 'still'}
          isClosing={place === 'closing'}
          drag={drag}
          isPinned={item.is_pinned}
          onPin={togglePin}
          onDelete={() => {
            // Deletes nothing yet: the parent learns which chat is meant, and then that its dialog
            // has to appear.
            setSelectedItem(item);
            setDeleteModalShow(true);
          }}
        />
      )}
    >
      <Pressable
        role="link"
        onPress={() => (place === 'still' ? open(item) : swipe.current?.close())}
        {...opensByMenuKey(() => {
          // No drag starts on this way, so the state must be set by hand, or the row would open on
          // an empty panel.
          setPlace('moved');
          swipe.current?.openRight();
        })}
        style={[styles.row, { height: ROW_HEIGHT }]}
      >
        <View>
          <Image source={transformImage(item.face_url || item.image_url) || null} style={styles.avatar} />
          <View style={styles.badge}>
            {isMiniPhone ? (
              <MiniPhoneBadge />
            ) : (
              (item.item_type === 'story' || isMulti(item.character_type)) && <CastBadge size={s(16)} />
            )}
          </View>
        </View>
        <View style={styles.middle}>
          <View style={styles.nameRow}>
            <Text numberOfLines={1} style={styles.name}>
              {maskTextWithPlatform(item.item_name)}
            </Text>
            {!isMiniPhone && <LevelBadge characterId={item.item_id} />}
            {!isMiniPhone && item.item_type === 'character' && <StreakTag days={item.current_streak_days} />}
          </View>
          <Text numberOfLines={1} style={styles.message}>
            {draftText && !isMiniPhone ? (
              <>
                <Text style={styles.draft}>[{t('Draft')}] </Text>
                {inBrief(draftText)}
              </>
            ) : (
              inBrief(getLastMessageText(item, language)) || t('No messages yet')
            )}
          </Text>
        </View>
        <View style={styles.right}>
          <Text style={styles.time}>
            {formatRowTime(draftTime ?? item.latest_time * 1000, today, language)}
          </Text>
          <View style={styles.marker}>
            {item.is_push_message && !item.is_push_message_viewed ? (
              <BadgeDot style={styles.dot} />
            ) : (
              item.is_pinned && <Icon icon={Pin} size={s(14)} color={colors.textFaint} />
            )}
          </View>
        </View>
      </Pressable>
    </ReanimatedSwipeable>
  );
});

const MiniPhoneBadge = () => (
  <View style={styles.miniPhone}>
    <Icon icon={Phone} size={s(10)} />
  </View>
);

/** How close the user and the character have come. */
function LevelBadge({ characterId }: { characterId: string }) {
  // Stories get here too, with their own id. An id without an entry gives undefined, and nothing
  // is drawn.
  const stats = useChatListStore((state) => state.statsMap[characterId]);
  const isOn = useUserStore((state) => state.relationshipSwitch);
  // The user's switch and the flag in the stats must both be on. A sub level that is missing or 0
  // hides the badge as well.
  if (!isOn || !stats?.is_relationship_open || !stats.current_sub_level) return null;
  // Picture and colour go by the stage, the text by the sub level: current_level 2 with
  // current_sub_level 5 gives the look of stage 2 beside LV5. Without a level, stage 1 is taken.
  const stage = stats.current_level || 1;
  return (
    <View style={styles.tag}>
      <Image source={getLevelImage(stage)} style={styles.levelImage} />
      <Text style={[styles.tagText, { color: getLevelColor(stage) }]}>LV{stats.current_sub_level}</Text>
    </View>
  );
}

/**
 * A missing count becomes 0 and is hidden like 0 itself; the first to appear is 1, as "1d".
 */
function StreakTag({ days = 0 }: { days?: number }) {
  if (days <= 0) return null;
  return (
    <View style={[styles.tag, styles.streak]}>
      <StreakIcon size={s(12)} />
      <Text numberOfLines={1} style={[styles.tagText, styles.streakText]}>
        {days}d
      </Text>
    </View>
  );
}

/**
 * The name may shrink, so a long one is cut before it pushes the tags out of the row. The marker
 * keeps its size when it is empty, so the time above does not shift as dot or pin come and go.
 */
const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
  // Held for long, a picture would open the browser's menu.
  avatar: {
    width: 48,
    height: 48,
    borderRadius: 24,
    backgroundColor: colors.surfaceRaised,
    pointerEvents: 'none',
  },
  badge: { position: 'absolute', right: -2, bottom: -2 },
  miniPhone: {
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#5B8DEF',
  },
  middle: { flex: 1, gap: 5 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { ...textStyles.label, flexShrink: 1, lineHeight: 20, fontWeight: '600' },
  tag: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  levelImage: { width: 12, height: 12 },
  tagText: { fontSize: 10, lineHeight: 12, fontWeight: '700' },
  streak: { maxWidth: 110 },
  streakText: { color: '#FF8A5C' },
  message: { color: 'rgba(255,255,255,0.55)', fontSize: 13, lineHeight: 18 },
  draft: { color: '#E8837A' },
  right: { alignItems: 'flex-end', gap: 5 },
  time: { color: colors.textFaint, fontSize: 11, lineHeight: 20 },
  marker: { width: 16, height: 18, alignItems: 'center', justifyContent: 'center' },
  dot: { top: 5, right: 4 },
});
