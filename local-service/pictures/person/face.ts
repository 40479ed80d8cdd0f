/*
 * Draws a face as SVG markup from a description of its looks. One function computes the head
 * outline and its main measures, which `drawFace` uses for the skin, shading and ears, and which
 * hats and beards can reuse. Eyes, brows and mouth are separate helpers that work in local
 * coordinates and place themselves with the same sideways offset of 13 times `turn`. `drawFace`
 * joins the layers from back to front, with ready-made beard markup slipped in before the mouth.
 */
import { type Canvas, darker, lighter, mix } from '../Canvas';

/**
 * Defaults are not set here but where each helper unpacks the look. `smile` falls back to 0.5 in
 * both `eye` and `mouth`, and `turn` to 0 in several places, so a new default must be changed in
 * each. The ranges are not clamped.
 */
export interface FaceLook {
  /**
   * Shadows, blush, eyelid creases, lashes and freckles are mixed from this colour, so they follow
   * it.
   */
  skin: string;
  eyes: string;
  /** Colour of the brows. */
  brows: string;
  /**
   * Chooses fixed proportions: `soft` has a narrower jaw, larger eyes and extra lashes, `strong` a
   * broader chin and thicker, lower brows.
   */
  build: 'soft' | 'strong';
  /** From 0, young, to 1, old. */
  age?: number;
  /** From 0, earnest, to 1, beaming. */
  smile?: number;
  /** Laughs with an open mouth. */
  laughs?: boolean;
  /** How wide the eyes are open: 1 is awake, 0 closed. */
  open?: number;
  /** Which way the face is turned, from -1 to 1. */
  turn?: number;
  /**
   * When absent, the lips are mixed from the skin and a red, more strongly for the soft build.
   */
  lips?: string;
  freckles?: boolean;
  /** Above 0 the brows are worried, below 0 stern. */
  mood?: number;
  pointedEars?: boolean;
}

/** What hair, hats and beards need to know of the head that they sit on. The origin lies between the eyes. */
export function headShape({ build, turn = 0 }: Pick<FaceLook, 'build' | 'turn'>) {
  const strong = build === 'strong';
  const width = strong ? 86 : 82;
  const jaw = strong ? 71 : 60;
  const chin = strong ? 126 : 116;
  const tip = strong ? 27 : 13;
  // The lower a point lies, the more of this it takes: 0.7 at the jaw and 1.3 at the chin, nothing
  // at the temples. At `turn` 1 the jaw moves 7 and the chin 13, which matches the `shift`
  // returned below.
  const s = turn * 10;
  // Gives one side from temple to chin as a start point and two curve segments. `side` mirrors the
  // x, and the shift is added afterwards so that both halves lean the same way.
  const half = (side: number) => {
    const at = (x: number, y: number, shift = 0) => `${(side * x + shift).toFixed(1)} ${y}`;
    return [
      at(width, -55),
      `${at(width + 1, -5)} ${at(width - 1, 44)} ${at(jaw, 80, s * 0.7)}`,
      `${at(jaw - 11, 102, s)} ${at(tip + 13, chin, s * 1.2)} ${at(0, chin, s * 1.3)}`,
    ];
  };
  const [leftTop, leftCheek, leftJaw] = half(-1);
  const right = half(1);
  // Splits the text into "x y" pairs and reverses their order, which lets the right side run
  // upwards. It depends on single spaces and no commas in `half`.
  const backwards = (text: string) => text.match(/\S+ \S+/g)!.reverse();
  // Seven points from chin to temple. The first is the chin, where the left half already ended, so
  // the outline uses only 1 to 3 and 4 to 6.
  const up = [...backwards(right[2]!), ...backwards(right[1]!), right[0]!];
  // Runs down the left, up the right and closes over the skull. The control points at y -158 only
  // pull the curve, whose top lies near -132.
  const outline = `M${leftTop}C${leftCheek}C${leftJaw}C${up.slice(1, 4).join(' ')}C${up.slice(4, 7).join(' ')}C${width} -158 ${-width} -158 ${-width} -55Z`;
  return { width, jaw, chin, outline, shift: turn * 13 };
}

/**
 * Most of the eye is drawn inside a group mirrored by `side`, so positive x means the outer corner
 * for both eyes.
 */
function eye(canvas: Canvas, look: FaceLook, side: number): string {
  const { skin, eyes, build, open = 1, turn = 0, age = 0, smile = 0.5 } = look;
  const soft = build === 'soft';
  // The eye on the side that the face turns to gets narrower: at `turn` 1 a soft eye is 23.4 on
  // that side and 28.6 on the other.
  const w = (soft ? 26 : 23.5) * (1 - 0.1 * turn * side);
  const h = (soft ? 19 : 14.5) * open * (1 - age * 0.15);
  const lash = darker(mix(skin, '#20121c', 0.85), 0.4);
  const place = `translate(${side * 41 + turn * 13} 2)`;
  const crease = darker(skin, 0.42);
  // A nearly shut eye is just a lash curve. It returns before a gradient or clip is requested, and
  // before the lid curves would collapse.
  if (open < 0.15) {
    return `<g transform="${place} scale(${side} 1)" fill="none" stroke-linecap="round"><path d="M${-w} -2 C${-w * 0.4} 10 ${w * 0.5} 10 ${w + 4} -4" stroke="${lash}" stroke-width="5"/><path d="M${w * 0.5} 6 l5 6 M${w * 0.85} 2 l7 4" stroke="${lash}" stroke-width="3"/></g>`;
  }
  // Left open at the outer corner so that `lower` can continue from there. The lid's shadow reuses
  // it with a different closing.
  const upper = `M${-w} 6 C${-w * 0.7} ${-h * 0.9} ${w * 0.2} ${-h - 4} ${w} -2`;
  // A smile pushes the lower lid up.
  const low = h * (0.82 - smile * 0.16);
  // Has no starting point of its own and is valid only straight after `upper`. For a soft,
  // wide-open young eye `low` is about 14 at smile 0.5 and 12.5 at smile 1.
  const lower = `C${w * 0.75} ${low} ${-w * 0.3} ${low + 3} ${-w} 6Z`;
  const rx = soft ? 14 : 11.5;
  const ry = soft ? 16.5 : 13;
  const iris = canvas.radial(
    [lighter(eyes, 0.55), mix(eyes, '#ffffff', 0.08), darker(eyes, 0.6)],
    [0.5, 0.85],
    0.85,
  );
  const white = canvas.linear(
    [mix('#9c8a9c', skin, 0.4), mix('#f6efec', skin, 0.08), '#fdf8f4'],
    [0, 0],
    [0, 0.8],
  );
  // The iris keeps its size whatever `open` is, so this clip is what lets the lids cover it.
  // Without it the iris would spill over the skin.
  const inside = canvas.clip(`<path d="${upper} ${lower}"/>`);
  const wing = soft ? 8 : 3;
  const thick = soft ? 8.5 : 5.5;
  // Multiplying by `side` undoes the mirroring, so both pupils look the same way: at `turn` 1 the
  // local values 2 and -3 become 2 and 3 on the face. The constant draws each slightly towards the
  // nose.
  const gaze = side * turn * 2.5 - 0.5;
  const lashes = soft
    ? `<path d="M${w + 1} -6 C${w + 6} -8 ${w + 9} -12 ${w + 11} -17 C${w + 5} -13 ${w} -12 ${w - 5} -11Z M${w - 7} -10 C${w} -14 ${w + 2} -17 ${w + 3} -22 C${w - 3} -17 ${w - 9} -15 ${w - 13} -14Z" fill="${lash}"/>`
    : '';
  // The lash line follows the clipped iris to hide its cut edge. The two highlights stand outside
  // the mirrored group, so they fall on the same side in both eyes.
  return `<g transform="${place}"><g transform="scale(${side} 1)">
    <path d="M${-w * 0.85} ${-h * 0.5 - 6} C${-w * 0.45} ${-h - 9} ${w * 0.4} ${-h - 12} ${w + 4} ${-h * 0.4 - 7}" fill="none" stroke="${crease}" stroke-width="2.2" stroke-linecap="round" opacity=".55"/>
    <path d="${upper} ${lower}" fill="${white}"/>
    <g clip-path="${inside}">
      <ellipse cx="${gaze}" cy="-2" rx="${rx}" ry="${ry}" fill="${iris}" stroke="${darker(eyes, 0.72)}" stroke-width="2.4"/>
      <ellipse cx="${gaze}" cy="-2.5" rx="${rx * 0.43}" ry="${ry * 0.46}" fill="#120a14"/>
      <path d="${upper} L${w} ${-h - 20} L${-w} ${-h - 20}Z" transform="translate(0 5)" fill="#2a1626" opacity=".4"/>
    </g>
    <path d="M${-w - 1} 7 C${-w * 0.7} ${-h * 0.9} ${w * 0.2} ${-h - 4} ${w + wing} ${-4 - wing * 0.6} C${w * 0.5} ${-h - thick - 3} ${-w * 0.6} ${-h - thick + 4} ${-w - 1} 7Z" fill="${lash}" stroke="${lash}" stroke-width="1"/>${lashes}
    <path d="M${-w * 0.2} ${low + 1.5} C${w * 0.25} ${low + 0.5} ${w * 0.62} ${low * 0.66} ${w} -1" fill="none" stroke="${lash}" stroke-width="1.8" stroke-linecap="round" opacity=".5"/>
    ${age > 0.4 ? `<path d="M${-w * 0.6} ${h + 6} C${-w * 0.1} ${h + 11} ${w * 0.5} ${h + 9} ${w} ${h + 2} M${w + 12} -2 l9 -5 M${w + 12} 5 l9 2" fill="none" stroke="${crease}" stroke-width="2" stroke-linecap="round" opacity="${0.25 + age * 0.3}"/>` : ''}
    </g>
    <ellipse cx="${side * gaze - 4.5}" cy="-8" rx="4" ry="4.6" fill="#fff"/><ellipse cx="${side * gaze + 4.5}" cy="5" rx="2.2" ry="2" fill="#fff" opacity=".75"/>
  </g>`;
}

/**
 * `mood` moves the inner end most and the outer end not at all. At 1 the inner end rises by 7, at
 * -1 it drops by 7, and the points between take a part of it.
 */
function brow({ brows, build, turn = 0, mood = 0 }: FaceLook, side: number): string {
  const strong = build === 'strong';
  const thick = strong ? 10 : 6.5;
  const inner = -mood * 7;
  return `<path transform="translate(${side * 42 + turn * 13} ${strong ? -29 : -36}) scale(${side} 1)" d="M-24 ${6 + inner} C-14 ${-4 + inner * 0.6} 8 -11 30 1 C10 ${-11 + thick} -10 ${-3 + thick + inner * 0.5} -21 ${5 + thick + inner} C-25 ${4 + thick + inner} -26 ${8 + inner} -24 ${6 + inner}Z" fill="${brows}"/>`;
}

function mouth(look: FaceLook, shade: string): string {
  const { skin, build, smile = 0.5, laughs, turn = 0 } = look;
  const lips = look.lips ?? mix(skin, '#a8324a', build === 'soft' ? 0.48 : 0.26);
  // Lifts the corners by up to 6, and the width grows by the same amount, so a broad smile is also
  // a wider mouth.
  const up = smile * 6;
  const w = (build === 'soft' ? 19 : 23) + smile * 6;
  const line = darker(lips, 0.62);
  const shadow = `<path d="M-9 ${laughs ? 27 : 18} C-4 ${laughs ? 30 : 21} 4 ${laughs ? 30 : 21} 9 ${laughs ? 27 : 18}" fill="none" stroke="${shade}" stroke-width="3" stroke-linecap="round" opacity=".5"/>`;
  // Creases beside the mouth, used for any laugh but on a closed mouth only when `smile` is above
  // 0.6.
  const corners = `<path d="M${-w - 4} ${-up - 4} q-3 4 0 7 M${w + 4} ${-up - 4} q3 4 0 7" fill="none" stroke="${shade}" stroke-width="2.4" stroke-linecap="round" opacity=".6"/>`;
  const place = `translate(${turn * 13} 78)`;
  // The open mouth stacks dark cavity, teeth and tongue, so each must follow the one before. The
  // lip colour is then only an outline.
  if (laughs) {
    const open = `M${-w} ${-up} C${-w * 0.5} ${1 - up * 0.2} ${w * 0.5} ${1 - up * 0.2} ${w} ${-up} C${w * 0.75} 22 ${-w * 0.75} 22 ${-w} ${-up}Z`;
    return `<g transform="${place}"><path d="${open}" fill="#5a1a2a" stroke="${lips}" stroke-width="5" stroke-linejoin="round"/>
      <path d="M${-w + 3} ${-up + 2} C${-w * 0.5} ${2 - up * 0.2} ${w * 0.5} ${2 - up * 0.2} ${w - 3} ${-up + 2} C${w * 0.6} 9 ${-w * 0.6} 9 ${-w + 3} ${-up + 2}Z" fill="#fffaf4"/>
      <path d="M${-w * 0.4} 13 C-4 8 4 8 ${w * 0.4} 13 C4 17 -4 17 ${-w * 0.4} 13Z" fill="#d4606e"/>${corners}${shadow}</g>`;
  }
  // Upper lip, lower lip, then the line between them, which covers the joint of the two shapes.
  return `<g transform="${place}">
    <path d="M${-w} ${-up} C${-w * 0.6} ${-5 - up * 0.3} -6 -8 0 -4.5 C6 -8 ${w * 0.6} ${-5 - up * 0.3} ${w} ${-up} C${w * 0.5} ${3 + up * 0.3} ${-w * 0.5} ${3 + up * 0.3} ${-w} ${-up}Z" fill="${darker(lips, 0.16)}"/>
    <path d="M${-w + 3} ${1 - up * 0.8} C${-w * 0.5} ${3 + up * 0.3} ${w * 0.5} ${3 + up * 0.3} ${w - 3} ${1 - up * 0.8} C${w * 0.55} ${12 + up * 0.2} ${-w * 0.55} ${12 + up * 0.2} ${-w + 3} ${1 - up * 0.8}Z" fill="${lips}"/>
    <path d="M${-w - 1} ${-up - 1} C${-w * 0.5} ${3 + up * 0.3} ${w * 0.5} ${3 + up * 0.3} ${w + 1} ${-up - 1}" fill="none" stroke="${line}" stroke-width="2.8" stroke-linecap="round"/>
    <ellipse cx="-3" cy="7.5" rx="7" ry="1.8" fill="#fff" opacity=".3"/>${smile > 0.6 ? corners : ''}${shadow}</g>`;
}

/** `beard` grows under the mouth. */
export function drawFace(canvas: Canvas, look: FaceLook, beard = ''): string {
  const { skin, build, age = 0, freckles, pointedEars } = look;
  const { outline, width, shift, chin } = headShape(look);
  const shade = mix(skin, '#5b1f3a', 0.32);
  const warm = mix(skin, '#e0485e', 0.5);
  const base = canvas.linear([lighter(skin, 0.16), skin, mix(skin, shade, 0.3)], [0.2, 0], [0.7, 1]);
  const cheek = canvas.radial([
    [warm, build === 'soft' ? 0.6 : 0.4],
    [warm, 0],
  ]);
  // The shading shapes reach past the head, for example to x 100 where the head is at most about
  // 87 wide, so they are cut to the outline.
  const inside = canvas.clip(`<path d="${outline}"/>`);
  // The nose moves further than the eyes, 16.9 against 13 at `turn` 1, which gives the turned face
  // depth.
  const nose = shift * 1.3;
  // Ears move against the turn, by 0.4 of `shift`. They are painted before the skin, which hides
  // their inner edges.
  const ears = [-1, 1].map((side) => {
    const shape = pointedEars
      ? 'M-4 -20 C10 -34 44 -52 62 -66 C56 -34 38 6 12 26 C4 30 -4 24 -4 14Z'
      : 'M-4 -18 C6 -30 20 -24 19 -8 C18 8 12 24 3 28 C-3 28 -4 20 -4 14Z';
    return `<g transform="translate(${side * (width - 3) - shift * 0.4} 14) scale(${side} 1)"><path d="${shape}" fill="${mix(skin, shade, 0.25)}"/><path d="M3 -12 C10 -14 12 -4 8 6" fill="none" stroke="${shade}" stroke-width="3" stroke-linecap="round"/></g>`;
  });
  // Heights and sizes come from the index, not from chance, so the same look gives the same
  // freckles. The first heights are 31, 38, 45 and 37.
  const spots = freckles
    ? [-52, -44, -36, -47, -30, -57, 33, 42, 50, 38, 56, 46, -6, 5]
        .map(
          (x, i) =>
            `<circle cx="${x + shift}" cy="${31 + ((i * 7) % 15)}" r="${1.7 + (i % 3) * 0.5}" fill="${mix(skin, '#8a3f2a', 0.55)}" opacity=".7"/>`,
        )
        .join('')
    : '';
  // Starts above 0.4 and strengthens with age: at 0.5 the opacity is 0.3. The folds begin at the
  // nose and end by the mouth, so they use both offsets.
  const lines =
    age > 0.4
      ? `<g fill="none" stroke="${shade}" stroke-width="3" stroke-linecap="round" opacity="${age * 0.6}">
          <path d="M${nose - 19} 50 C${nose - 30} 57 ${shift - 36} 66 ${shift - 38} 78"/><path d="M${nose + 19} 50 C${nose + 30} 57 ${shift + 36} 66 ${shift + 38} 78"/>
          <path d="M${shift - 34} -66 C${shift - 10} -71 ${shift + 10} -71 ${shift + 34} -66" opacity=".6"/></g>`
      : '';
  // Darkens one side of the face; the two clear stops at the end keep the other side unshaded.
  const sides = canvas.linear(
    [
      [shade, 0.75],
      [shade, 0.1],
      [shade, 0],
      [shade, 0],
    ],
    [0, 0.4],
    [1, 0.6],
  );
  const top = canvas.linear([
    [shade, 0.75],
    [shade, 0.5],
    [shade, 0],
  ]);
  const bridge = build === 'soft' ? 0.22 : 0.34;
  // The order matters: skin over ears, shading over skin, brows over eyes, and the beard after the
  // chin but before the mouth so that the lips stay visible.
  return `${ears.join('')}
    <path d="${outline}" fill="${base}"/>
    <g clip-path="${inside}">
      <rect x="-100" y="-160" width="200" height="300" fill="${sides}"/>
      <rect x="-100" y="-130" width="200" height="95" fill="${top}"/>
      <path d="M${-60 + shift} ${chin + 10} C-30 ${chin - 12} 40 ${chin - 12} ${66 + shift} ${chin - 30} L80 ${chin + 20}Z" fill="${shade}" opacity=".25"/>
    </g>
    <ellipse cx="${-49 + shift}" cy="40" rx="31" ry="21" fill="${cheek}"/><ellipse cx="${50 + shift}" cy="40" rx="29" ry="21" fill="${cheek}"/>
    ${spots}${lines}
    <path d="M${nose - 6} -16 C${nose - 8} 8 ${nose - 11} 28 ${nose - 12} 40 C${nose - 11} 48 ${nose - 4} 50 ${nose} 50 L${nose - 1} 20Z" fill="${shade}" opacity="${bridge}"/>
    <path d="M${nose - 10} 45 C${nose - 6} 51 ${nose - 3} 49 ${nose} 51.5 C${nose + 3} 49 ${nose + 6} 51 ${nose + 9} 45" fill="none" stroke="${darker(shade, 0.25)}" stroke-width="${build === 'soft' ? 2.6 : 3.2}" stroke-linecap="round" opacity=".75"/>
    <ellipse cx="${nose + 2}" cy="37" rx="3.6" ry="5" fill="#fff" opacity=".34"/>
    ${eye(canvas, look, -1)}${eye(canvas, look, 1)}${brow(look, -1)}${brow(look, 1)}${beard}${mouth(look, shade)}`;
}
