/*
 * Holds one chat up as a large card over a dark ground, with a cell below it that leads to
 * deletion. A single shared value drives the size of the card and the opacity of the ground, so
 * the two cannot drift apart. Opening starts with the parent's flag. Closing runs the other way
 * round: the card shrinks first, and the parent's flag is dropped when that is done.
 */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import Chat from 'lucide-react-native/icons/message-circle';
import Trash from 'lucide-react-native/icons/trash-2';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { ChattedItem } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { Icon } from '#/ui/icons/Icon';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { formatNumber } from '#/ui/text/counts';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { WexlyShadowView } from '#/ui/theme/WexlyShadowView';
import { countMessages } from './countMessages';

interface Props {
  /**
   * Without an item the card is left out, while the ground and the cell below are still drawn.
   */
  selectedItem?: ChattedItem;
  selectedModalShow: boolean;
  setSelectedModalShow: (show: boolean) => void;
  setDeleteModalShow: (show: boolean) => void;
}

/** A chat of the map, taken out and held up: its picture in full, and the way to delete it. */
export function ChatSelectedModal({
  selectedItem,
  selectedModalShow,
  setSelectedModalShow,
  setDeleteModalShow,
}: Props) {
  const { t } = useTranslation();
  // Leaves 15 on either side of the card on narrow windows: at 360 it is 330 wide and, by its
  // aspect ratio, 440 high. From 375 on it stays at 345.
  const { width } = useAppWindow();
  /** 0 hidden, 1 full size. */
  const scale = useSharedValue(0);
  const growing = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  const fading = useAnimatedStyle(() => ({ opacity: scale.get() }));

  useEffect(() => {
    // Growth is animated, but the way back is a jump, as the window is already going when the flag
    // drops. It also resets the value after a deletion was asked for, which leaves it at 1, so the
    // next card grows from 0 again.
    scale.set(selectedModalShow ? withTiming(1) : 0);
  }, [selectedModalShow, scale]);

  const hide = () => setSelectedModalShow(false);
  // Leaves the flag up while the card shrinks. The window has no animation of its own, so dropping
  // the flag first would cut this one off.
  const close = () =>
    scale.set(
      withTiming(0, undefined, (finished) => {
        'worklet';
        // A shrinking that is interrupted ends with finished false and hides nothing; after a
        // second tap on the backdrop, the later run does it. The callback runs on the UI thread,
        // so hide has to be scheduled over to React's side.
        if (finished) scheduleOnRN(hide);
      }),
    );

  // Goes without the shrinking: both flags change in one handler, so the dialog takes over from
  // this window directly. The selected item is not touched.
  const askToDelete = () => {
    setDeleteModalShow(true);
    hide();
  };

  return (
    <ModalWindow
      open={selectedModalShow}
      animationType="none"
      onRequestClose={close}
      aria-label={selectedItem?.item_name}
    >
      <Animated.View style={[styles.ground, fading]} />
      <Animated.View style={[styles.middle, growing]}>
        <Backdrop onPress={close} />
        {selectedItem && (
          <WexlyShadowView
            style={[styles.card, { width: Math.min(345, width - 30) }]}
            shadowStyle={styles.corners}
          >
            <View style={[StyleSheet.absoluteFill, styles.corners, styles.picture]}>
              {!!selectedItem.image_url && (
                <Image source={transformImage(selectedItem.image_url)} style={StyleSheet.absoluteFill} />
              )}
              <LinearGradient colors={['transparent', 'black']} style={styles.shade} />
            </View>
            <View style={styles.texts}>
              <Text numberOfLines={2} style={styles.name}>
                {maskTextWithPlatform(selectedItem.item_name)}
              </Text>
              <View style={styles.count}>
                <Icon icon={Chat} size={22} />
                <Text style={styles.number}>{formatNumber(countMessages(selectedItem))}</Text>
              </View>
            </View>
          </WexlyShadowView>
        )}
        <WexlyCell.Group style={styles.actions}>
          <WexlyCell
            title={t('Delete')}
            titleStyle={styles.delete}
            value={<Icon icon={Trash} size={20} color={colors.errorText} />}
            onPress={askToDelete}
            style={styles.action}
          />
        </WexlyCell.Group>
      </Animated.View>
    </ModalWindow>
  );
}

/**
 * Plain points and not scaled ones, like the 345 and 30 in the card's width above. The picture is
 * clipped in a view of its own inside the card, so the clipping does not cut off the shadow around
 * it.
 */
const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.9)' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10 },
  card: { aspectRatio: 345 / 460 },
  corners: { borderRadius: 10 },
  picture: { overflow: 'hidden', backgroundColor: colors.surface },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 230 },
  texts: { position: 'absolute', left: 16, right: 16, bottom: 16, gap: 8 },
  name: { color: colors.text, fontSize: 20, fontWeight: '700' },
  count: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  number: { color: colors.text, fontSize: 16 },
  actions: { width: 208, backgroundColor: '#231B1F' },
  action: { height: 54, paddingHorizontal: 16 },
  delete: { color: colors.errorText, fontSize: 15 },
});
