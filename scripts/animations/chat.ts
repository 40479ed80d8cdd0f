import { animation, ellipse, fill, gradient, group, type Point, path, rect, stroke, track } from './lottie';
import { flash, glint, white } from './shapes';

/** A white camera, half transparent, from which a photo slides out and drifts away. */
const imageLoading = animation({
  name: 'icon Export 2',
  size: [320, 220],
  rate: 60,
  frames: [1, 105],
  layers: [
    {
      // The photo comes out of the slot on top; nothing of it shows through the camera.
      clip: 'M0 0 L320 0 L320 86 L0 86 Z',
      items: [
        group(
          [
            group([rect(-30, -36, 60, 72, 6), fill(white, 92)]),
            group([rect(-23, -29, 46, 46, 3), gradient([-20, -28], [20, 16], '#C98B84', '#7A4450')]),
            group([
              path(
                track(
                  [14, 'M30 -36 L30 -36 L30 -36 Z'],
                  [40, 'M30 -36 L30 -36 L30 -36 Z'],
                  [62, 'M10 -36 L12 -18 L30 -16 Z'],
                  [104, 'M18 -36 L19 -25 L30 -24 Z'],
                ),
              ),
              fill('#E6D3CF'),
            ]),
          ],
          {
            at: track([14, [160, 126]], [50, [160, 56], 'out'], [104, [196, 38], 'soft']),
            turn: track([14, 0], [50, 0], [104, 15]),
            opacity: track([14, 100], [72, 100], [104, 0]),
          },
        ),
      ],
    },
    {
      items: [
        group([rect(90, 92, 140, 100, 22), fill(white, 42)]),
        group([path('M128 92 L136 80 L184 80 L192 92 Z'), fill(white, 42)]),
        group([rect(104, 106, 20, 10, 5), fill(white, track([28, 80], [33, 15], [38, 90], [43, 80]))]),
        group([ellipse([160, 144], 68), fill(white, 60)]),
        group([ellipse([160, 144], 50), fill('#34212A', 75)]),
        group([ellipse([150, 134], 12), fill(white, 70)]),
      ],
    },
    {
      clip: 'M160 119 C174 119 185 130 185 144 C185 158 174 169 160 169 C146 169 135 158 135 144 C135 130 146 119 160 119 Z',
      items: [
        group([rect(130, 92, 60, 26), fill(white, 85)], {
          at: track([1, [0, 0]], [9, [0, 27], 'out'], [18, [0, 0], 'in']),
        }),
        group([rect(130, 170, 60, 26), fill(white, 85)], {
          at: track([1, [0, 0]], [9, [0, -27], 'out'], [18, [0, 0], 'in']),
        }),
      ],
    },
  ],
});

const glints = Array.from({ length: 8 }, (_, index) => index * 45);

const tapRipple = animation({
  name: '点击事件',
  size: [320, 320],
  rate: 60,
  frames: [0, 60],
  layers: [
    {
      glow: '#FFD9C2',
      at: [160, 160],
      scale: track([0, 40], [40, 230, 'out']),
      opacity: track([0, 0], [6, 85], [40, 0]),
    },
    {
      at: [160, 160],
      items: [
        group([ellipse([0, 0], track([0, 20], [48, 250, 'out'])), stroke(white, track([0, 9], [48, 1]))], {
          opacity: track([0, 0], [4, 90], [48, 0]),
        }),
        group(
          [ellipse([0, 0], track([10, 10], [58, 170, 'out'])), stroke('#FFD9C2', track([10, 6], [58, 1]))],
          {
            opacity: track([10, 0], [14, 70], [58, 0]),
          },
        ),
        ...glints.map((turn, index) => {
          const far = index % 2 ? 128 : 96;
          return group(
            [
              group([path(glint), fill(index % 2 ? white : '#FFC9B0')], {
                at: track<Point>([2, [0, -24]], [50, [0, -far], 'out']),
                scale: track([2, 0], [16, index % 2 ? 110 : 170, 'out'], [54, 0, 'in']),
              }),
            ],
            { turn: turn + 11 },
          );
        }),
      ],
    },
  ],
});

const autoplay = animation({
  name: 'item_wine-8k',
  size: [32, 32],
  rate: 60,
  frames: [0, 241],
  layers: [
    { items: [group([ellipse([16, 16], 32), fill('#000000', 20)])] },
    {
      at: [16, 16],
      turn: track([0, 0], [240, 360, 'linear']),
      scale: 85,
      items: [0, 180].map((turn) =>
        group(
          [
            group([
              path('M-13.2 -2.3 C-12.2 -8.9 -6.6 -13.4 0 -13.4 C4.6 -13.4 8.7 -11 11.1 -7.4'),
              stroke(white, 1.2),
            ]),
            group([path('M11.9 -11.6 L11.4 -7 L6.9 -7.7'), stroke(white, 1.2)]),
          ],
          { turn },
        ),
      ),
    },
    { items: [group([path('M13 11.2 L21 16 L13 20.8 Z'), fill(white), stroke(white, 1.6)])] },
  ],
});

/** A phone that rings for a moment, then rests. */
const callButton = animation({
  name: 'call',
  size: [120, 120],
  rate: 60,
  frames: [0, 90],
  layers: [
    {
      at: [60, 60],
      items: [
        group(
          [ellipse([0, 0], track([8, 88], [40, 118, 'out'])), stroke('#E59A8F', track([8, 6], [40, 1]))],
          {
            opacity: track([8, 0], [12, 80], [40, 0]),
          },
        ),
        group(
          [ellipse([0, 0], track([34, 88], [66, 118, 'out'])), stroke('#E59A8F', track([34, 6], [66, 1]))],
          {
            opacity: track([34, 0], [38, 80], [66, 0]),
          },
        ),
      ],
    },
    {
      at: [60, 60],
      scale: track([0, 60], [16, 100, 'back']),
      opacity: track([0, 0], [8, 100]),
      items: [group([ellipse([0, 0], 92), gradient([-30, -40], [30, 44], '#C8655D', '#7C3238')])],
    },
    {
      at: [60, 60],
      scale: track([0, 50], [18, 100, 'back']),
      turn: track([12, 0], [18, -16], [24, 14], [30, -12], [36, 0], [42, -14], [48, 12], [54, -8], [62, 0]),
      items: [
        group([path('M-15 -15 C-14 3 -3 14 15 15'), stroke(white, 9)]),
        group([path('M-17 -17 L-13 -9'), path('M17 17 L9 13'), stroke(white, 14)]),
      ],
    },
  ],
});

const waves = [0, 40, 80];

/** Rings that leave the picture over them, one after another. */
const liveStudio = animation({
  name: 'live',
  size: [96, 96],
  rate: 60,
  frames: [0, 120],
  layers: [
    {
      at: [48, 48],
      items: waves.map((start) =>
        group([ellipse([0, 0], track([start, 44], [start + 40, 92, 'out'])), stroke(white, 3)], {
          opacity: track([start, 0], [start + 6, 90], [start + 40, 0]),
        }),
      ),
    },
  ],
});

const keyboardKeys = [9, 13.7, 18.3, 23].flatMap((x): Point[] => [
  [x, 12.5],
  [x, 16],
]);

/** The plus of the drawer becomes a keyboard. */
const inputToggle = animation({
  name: 'input',
  size: [32, 32],
  rate: 60,
  frames: [204, 239],
  layers: [
    {
      at: [16, 16],
      turn: track([204, 0], [222, 90, 'in']),
      scale: track([204, 100], [222, 40, 'in']),
      opacity: track([212, 100], [222, 0]),
      items: [group([path('M-9 0 L9 0'), path('M0 -9 L0 9'), stroke(white, 2)])],
    },
    {
      at: [16, 16],
      anchor: [16, 16],
      scale: track([214, 40], [238, 100, 'back']),
      opacity: track([214, 0], [224, 100]),
      items: [
        group([rect(4.5, 8, 23, 16, 4), stroke(white, 2)]),
        ...keyboardKeys.map((key) => group([ellipse(key, 2), fill(white)])),
        group([path('M12 20 L20 20'), stroke(white, 2)]),
      ],
    },
  ],
});

const photo = [
  group([rect(-75, -90, 150, 180, 6), fill('#FBF3EA')]),
  group([rect(-64, -79, 128, 128, 3), fill('#241820')]),
];
const picture = [
  group([rect(-64, -79, 128, 128, 3), gradient([0, -79], [0, 49], '#5C3350', '#C46A5E', '#F3BE8B')]),
  group([ellipse([26, -18], 34), fill('#FFE7C2')]),
  group([path('M-64 22 Q-40 2 -14 16 Q14 30 36 12 Q52 2 64 8 L64 49 L-64 49 Z'), fill('#6E3444')]),
  group([path('M-64 34 Q-30 20 4 32 Q36 42 64 26 L64 49 L-64 49 Z'), fill('#3F2130')]),
];
const sparks: [number, number, number][] = [
  [78, 250, 150],
  [300, 230, 158],
  [62, 420, 170],
  [318, 440, 164],
  [110, 560, 178],
  [268, 580, 174],
];

/** A camera takes the picture, the photo comes out below it, grows and develops. */
const polaroidMask = animation({
  name: 'test 2',
  size: [375, 812],
  rate: 60,
  frames: [0, 239],
  layers: [
    {
      glow: '#D98272',
      at: [187.5, 390],
      scale: track([0, 200], [40, 520, 'out'], [239, 600]),
      opacity: track([0, 0], [30, 60], [218, 60], [238, 0]),
    },
    {
      clip: 'M0 402 L375 402 L375 812 L0 812 Z',
      from: 66,
      to: 130,
      items: [group(photo, { at: track<Point>([66, [187.5, 314]], [120, [187.5, 486]]) })],
    },
    {
      anchor: [187.5, 330],
      at: track<Point>(
        [0, [187.5, 390]],
        [28, [187.5, 330], 'out'],
        [118, [187.5, 330]],
        [150, [187.5, 230], 'in'],
      ),
      scale: track([0, 80], [28, 100, 'back'], [46, 100], [50, 97], [58, 100], [118, 100], [150, 80, 'in']),
      opacity: track([0, 0], [16, 100], [124, 100], [148, 0]),
      items: [
        group([path('M108 268 L130 226 L245 226 L267 268 Z'), fill('#E9D6C6')]),
        group([rect(92, 262, 191, 142, 26), gradient([100, 262], [270, 404], '#FBF3EA', '#D9C0B0')]),
        group([rect(92, 352, 191, 22), fill('#9C4844')]),
        group([rect(112, 390, 151, 7, 3.5), fill('#4A2A34')]),
        group([rect(138, 236, 50, 20, 5), fill('#4A2A34')]),
        group([rect(206, 236, 32, 20, 5), fill('#FFE9C9')]),
        group([ellipse([187.5, 318], 88), fill('#4A2A34')]),
        group([ellipse([187.5, 318], 66), fill('#241820')]),
        group([ellipse([187.5, 318], 44), gradient([170, 300], [205, 340], '#8A5468', '#34212A')]),
        group([ellipse([176, 306], 13), fill(white, 75)]),
        group([ellipse([258, 286], 14), fill('#9C4844')]),
      ],
    },
    {
      glow: '#FFFFFF',
      at: [222, 246],
      scale: track([46, 40], [52, 1500, 'out'], [72, 1700]),
      opacity: track([46, 0], [50, 100], [74, 0, 'out']),
      from: 46,
      to: 76,
    },
    {
      from: 130,
      at: track<Point>([130, [187.5, 486]], [168, [187.5, 392]]),
      scale: track([130, 100], [168, 138, 'back']),
      turn: track([130, 0], [168, -4], [214, -2]),
      opacity: track([130, 100], [218, 100], [238, 0]),
      items: [...photo, group(picture, { opacity: track([150, 0], [206, 100]) })],
    },
    ...sparks.map(([x, y, start]) => flash([x, y], start, 150)),
  ],
});

export const chat = {
  MediaImageLoadingAnimation: imageLoading,
  TapRippleAnimation: tapRipple,
  AutoplayToggleAnimation: autoplay,
  PolaroidMaskAnimation: polaroidMask,
  CallButtonAnimation: callButton,
  LiveStudioAnimation: liveStudio,
  InputToggleAnimation: inputToggle,
};
