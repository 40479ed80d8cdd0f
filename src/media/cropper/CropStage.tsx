/*
 * Lays a picture behind a crop frame and lets the user drag and zoom the picture or, when the
 * frame is free, pull the frame's corners. Picture and frame are two shared rectangles in stage
 * coordinates: the gesture handlers replace them with what `cropGeometry` returns, and animated
 * styles turn them into transforms and positions. `getArea` reads both at the moment it is called
 * and converts them to pixels of the picture, so no chosen area is kept in state.
 */
import { Image } from 'expo-image';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import type { Rectangle } from '#/media/calculateSquareCrop';
import type { Size } from '#/media/pictureFiles';
import { onMouseWheel } from '#/platform/touch/onMouseWheel';
import { colors } from '#/ui/theme/colors';
import { type Corner, centerIn, framedArea, moveCorner, movePicture, zoomPicture } from './cropGeometry';
import type { CropRequest } from './useCropRequest';

/**
 * More than half a `HANDLE` (22), so a handle on a corner at the very edge of the room still lies
 * wholly on the stage.
 */
const MARGIN = 28;
/** The shade is a border around the frame, wide enough to reach every edge of the stage. */
const SHADE = 1200;
/**
 * The area that takes the touch; the dot drawn in its middle is only 16 wide.
 */
const HANDLE = 44;
/** How far the wheel turns to double the picture. */
const WHEEL_TO_DOUBLE = 400;

const corners: Record<string, Corner> = {
  topLeft: { isLeft: true, isTop: true },
  topRight: { isLeft: false, isTop: true },
  bottomLeft: { isLeft: true, isTop: false },
  bottomRight: { isLeft: false, isTop: false },
};

export interface CropStageHandle {
  getArea: () => Rectangle;
}

interface Props extends Omit<CropRequest, 'answer'> {
  stageSize: Size;
  ref: Ref<CropStageHandle>;
}

/** Nothing is rendered while the picture moves: gestures write shared values, and a transform follows them. */
export function CropStage({ uri, size, frame: wanted, stageSize, ref }: Props) {
  const room = {
    x: MARGIN,
    y: MARGIN,
    width: stageSize.width - 2 * MARGIN,
    height: stageSize.height - 2 * MARGIN,
  };
  // A fixed frame counts here only for its proportions; its size in pixels is applied when the
  // picture is cut. A free frame starts with the picture's own shape and so shows all of it.
  const firstFrame = centerIn(room, wanted === 'free' ? size : wanted, 'fit');
  const first = centerIn(firstFrame, size, 'cover');
  // Shared values take their start from the first render only. A new stage size therefore needs a
  // new `key`, as `Cropper` gives it, or frame and picture would keep the old layout.
  const frame = useSharedValue(firstFrame);
  const picture = useSharedValue(first);
  const isRound = wanted !== 'free' && !!wanted.isRound;

  useImperativeHandle(ref, () => ({ getArea: () => framedArea(picture.get(), frame.get(), size) }));

  // With two fingers down the drag follows their midpoint and runs together with the pinch. Both
  // start from the latest `picture`, so neither undoes the other's step.
  const drag = Gesture.Pan()
    .minDistance(0)
    .averageTouches(true)
    .onChange(({ changeX, changeY }) =>
      picture.set(movePicture(picture.get(), frame.get(), changeX, changeY)),
    );
  // `scaleChange` is the factor since the last event, not since the pinch began, so it can be
  // applied to the current rectangle each time.
  const pinch = Gesture.Pinch().onChange(({ scaleChange, focalX, focalY }) =>
    picture.set(zoomPicture(picture.get(), frame.get(), scaleChange, focalX, focalY)),
  );
  // Turning by -400 gives 2 ** 1 and doubles the picture, 400 halves it; as powers, equal turns
  // there and back cancel out unless a limit was reached.
  const wheel = onMouseWheel((distance, x, y) =>
    picture.set(zoomPicture(picture.get(), frame.get(), 2 ** (-distance / WHEEL_TO_DOUBLE), x, y)),
  );

  // The view keeps its first size and is only transformed: 400 wide at first and 800 now gives a
  // scale of 2. This needs the `top left` origin, or scaling would also shift the picture, and the
  // translation before the scale, so that x and y stay in stage units.
  const placed = useAnimatedStyle(() => {
    const { x, y, width } = picture.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale: width / first.width }] };
  });
  // A border lies inside its view's box, so growing the box by `SHADE` on each side leaves just
  // the frame open. A frame at x 50 with width 200 gives left -1150 and width 2600.
  const shaded = useAnimatedStyle(() => {
    const { x, y, width, height } = frame.get();
    return { left: x - SHADE, top: y - SHADE, width: width + 2 * SHADE, height: height + 2 * SHADE };
  });
  // The first frame is enough here, since only a free frame changes its size and that is never
  // round. The border takes `SHADE` off the outer radius, which leaves this one on the inside.
  const radius = isRound ? firstFrame.width / 2 : 0;

  // The handles come last and outside the picture's detector, so a touch on one pulls the corner
  // and doesn't drag the picture.
  return (
    <View style={StyleSheet.absoluteFill} {...wheel}>
      <GestureDetector gesture={Gesture.Simultaneous(drag, pinch)}>
        <View style={StyleSheet.absoluteFill} collapsable={false} testID="crop-stage">
          <Animated.View style={[styles.picture, { width: first.width, height: first.height }, placed]}>
            <Image source={{ uri }} style={styles.fill} contentFit="fill" allowDownscaling={false} />
          </Animated.View>
        </View>
      </GestureDetector>
      <Animated.View style={[styles.shade, isRound && { borderRadius: SHADE + radius }, shaded]}>
        <View style={[styles.fill, styles.outline, { borderRadius: radius }]} />
      </Animated.View>
      {wanted === 'free' &&
        Object.entries(corners).map(([name, corner]) => (
          <Handle key={name} name={name} corner={corner} frame={frame} picture={picture} room={room} />
        ))}
    </View>
  );
}

interface HandleProps {
  name: string;
  corner: Corner;
  frame: SharedValue<Rectangle>;
  picture: SharedValue<Rectangle>;
  room: Rectangle;
}

function Handle({ name, corner, frame, picture, room }: HandleProps) {
  const { isLeft, isTop } = corner;
  // Only the frame changes; the picture and the room are passed along as the limits for the
  // corner.
  const drag = Gesture.Pan()
    .minDistance(0)
    .onChange(({ changeX, changeY }) =>
      frame.set(moveCorner(frame.get(), corner, changeX, changeY, picture.get(), room)),
    );
  // The style already sets the handle back by half its size, so this puts its middle on the
  // corner: for a frame at (50, 100) and 200 wide, the top right handle goes to (250, 100).
  const placed = useAnimatedStyle(() => {
    const { x, y, width, height } = frame.get();
    return { transform: [{ translateX: isLeft ? x : x + width }, { translateY: isTop ? y : y + height }] };
  });
  return (
    <GestureDetector gesture={drag}>
      <Animated.View style={[styles.handle, placed]} testID={`crop-${name}`}>
        <View style={styles.dot} />
      </Animated.View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  picture: { position: 'absolute', left: 0, top: 0, transformOrigin: 'top left', pointerEvents: 'none' },
  shade: {
    position: 'absolute',
    borderWidth: SHADE,
    borderColor: 'rgba(0, 0, 0, 0.6)',
    pointerEvents: 'none',
  },
  outline: { borderWidth: 1, borderColor: colors.text },
  handle: {
    position: 'absolute',
    left: -HANDLE / 2,
    top: -HANDLE / 2,
    width: HANDLE,
    height: HANDLE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.text },
});
