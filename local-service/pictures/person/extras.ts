/*
 * Builds SVG markup for head accessories, one function per name in a lookup table. Each function
 * gets a canvas, a colour and the head's measures, and returns a string in the same coordinates as
 * the face, with the origin between the eyes. Small helpers supply the shaded shapes, the left and
 * right copies and the repeated lens and flower forms. Gradients come from the canvas and are
 * placed straight into `fill`. Within a string, later elements cover earlier ones, so the order of
 * the pieces is part of each design.
 */
import { type Canvas, darker, lighter, mix } from '../Canvas';
import { blob } from '../paths';

/** Things worn on the head, in the colour that the look gives them. Drawn over hair and face. */
type Draw = (canvas: Canvas, color: string, head: { shift: number; width: number }) => string;

/**
 * Calls `draw` with -1, then with 1. Multiplying an x by the side mirrors it, while a term added
 * without the side, such as `shift`, moves both copies the same way.
 */
const bothSides = (draw: (side: number) => string) => `${draw(-1)}${draw(1)}`;

/**
 * The result must begin with `<path`: `headscarf` replaces that first tag opening to add an
 * even-odd fill rule. Its outer edge and its face opening run the same way round, so under the
 * default rule the opening would be filled and hide the face.
 */
const part = (canvas: Canvas, d: string, color: string) =>
  `<path d="${d}" fill="${canvas.linear([lighter(color, 0.2), color, darker(color, 0.32)])}" stroke="${darker(color, 0.5)}" stroke-width="2.2" stroke-linejoin="round"/>`;

/**
 * The strap comes first so that the rims cover its middle. Lens centres lie 8 below `y`. The white
 * glint adds fixed offsets to `s * 37` instead of mirroring them, so the light falls from the same
 * side on both lenses.
 */
const goggles = (canvas: Canvas, color: string, glass: string, y: number) =>
  `<path d="M-104 ${y + 16} C-60 ${y - 14} 60 ${y - 14} 104 ${y + 16} L102 ${y + 34} C60 ${y + 8} -60 ${y + 8} -102 ${y + 34}Z" fill="${darker(color, 0.5)}"/>
   ${bothSides((s) => `<circle cx="${s * 37}" cy="${y + 8}" r="33" fill="${canvas.linear([lighter(color, 0.4), darker(color, 0.3)])}" stroke="${darker(color, 0.6)}" stroke-width="2"/><circle cx="${s * 37}" cy="${y + 8}" r="24" fill="${canvas.linear([lighter(glass, 0.5), glass, darker(glass, 0.5)], [0.2, 0], [0.8, 1])}" stroke="${darker(color, 0.6)}" stroke-width="2.5"/><path d="M${s * 37 - 13} ${y + 4} C${s * 37 - 10} ${y - 8} ${s * 37 - 2} ${y - 11} ${s * 37 + 6} ${y - 10}" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".8"/>`)}`;

/**
 * The group moves with `shift`, but the outer end of each arm subtracts it again and so stays at
 * 92 on either side. With a shift of 13 the right arm runs from 74 to 79 inside the group, which
 * is 87 to 92 on the head, and the left one grows longer.
 */
const glasses = (canvas: Canvas, color: string, shift: number, lens: string, stroke = 4.5) =>
  `<g transform="translate(${shift} 4)">${bothSides(
    (s) =>
      `<g transform="translate(${s * 42} 0)"><path d="${lens}" fill="${canvas.linear(
        [
          ['#ffffff', 0.3],
          ['#ffffff', 0.04],
        ],
        [0, 0],
        [1, 1],
      )}" stroke="${color}" stroke-width="${stroke}"/></g><path d="M${s * 74} -4 L${s * 92 - shift} -8" stroke="${color}" stroke-width="${stroke}"/>`,
  )}<path d="M-12 -3 C-5 -9 5 -9 12 -3" fill="none" stroke="${color}" stroke-width="${stroke}"/></g>`;

/**
 * Two half arcs, because SVG omits an arc whose start and end are the same point. Like the square
 * lens it is symmetric about the origin, so a translation alone places it on either side.
 */
const roundLens = 'M-31 0 a31 30 0 1 0 62 0 a31 30 0 1 0 -62 0Z';
const squareLens =
  'M-29 -22 H29 Q34 -22 33 -14 L30 14 Q28 24 18 24 H-18 Q-28 24 -30 14 L-33 -14 Q-34 -22 -29 -22Z';

/**
 * Five petals, 72 degrees apart, turn around the flower's centre. Each reaches 1 past that centre
 * (radius 14, offset 13), and the yellow disc drawn last covers where they meet. `size` scales the
 * outlines as well.
 */
const flower = (x: number, y: number, size: number, color: string) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${[0, 72, 144, 216, 288].map((a) => `<ellipse cy="-13" rx="10" ry="14" transform="rotate(${a})" fill="${lighter(color, 0.15)}" stroke="${darker(color, 0.25)}" stroke-width="1.2"/>`).join('')}<circle r="6.5" fill="#ffdc7a"/></g>`;

/**
 * The key type is any string, so a name that is not listed gives undefined at run time and the
 * caller has to allow for that. Entries that do not read `shift` stay in place when the head
 * turns.
 */
export const extras: Record<string, Draw> = {
  // Inside these functions `glasses`, `goggles` and `flower` mean the helpers above, not the
  // entries of the same name, since property names are not in scope. The calls therefore do not
  // recurse.
  glasses: (canvas, color, { shift }) => glasses(canvas, color, shift, squareLens),
  roundGlasses: (canvas, color, { shift }) => glasses(canvas, color, shift, roundLens, 3.6),
  // Has its own markup because the lenses are filled with the colour itself and a straight bar
  // joins them. The arms cancel `shift` as in `glasses`, ending at 90 on either side.
  sunglasses: (canvas, color, { shift }) =>
    `<g transform="translate(${shift} 2)">${bothSides((s) => `<path transform="translate(${s * 41} 0)" d="${squareLens}" fill="${canvas.linear([lighter(color, 0.25), color, darker(color, 0.5)], [0, 0], [1, 1])}" stroke="${darker(color, 0.6)}" stroke-width="3"/><path d="M${s * 41 - 20} -10 L${s * 41 - 4} -14 L${s * 41 - 14} 10Z" fill="#fff" opacity=".35"/><path d="M${s * 72} -8 L${s * 90 - shift} -10" stroke="${darker(color, 0.5)}" stroke-width="6"/>`)}<path d="M-12 -10 H12" stroke="${darker(color, 0.5)}" stroke-width="6"/></g>`,
  // Sits on the positive x side only. The lens and the top of the cord follow `shift`, while the
  // cord's lower end stays at 64 190, so the cord stretches as the head turns.
  monocle: (_canvas, color, { shift }) =>
    `<circle cx="${41 + shift}" cy="3" r="32" fill="#fff" fill-opacity=".14" stroke="${color}" stroke-width="5"/><path d="M${72 + shift} 10 C90 60 84 130 64 190" fill="none" stroke="${color}" stroke-width="2.5"/>`,
  // The lens centres land at y -104, up on the forehead, well clear of the eyes near y 2.
  goggles: (canvas, color) => goggles(canvas, color, '#5fb7c9', -112),
  // `shift * 0.4` is subtracted just as `drawFace` does for the ears, so the two factors must
  // change together or the earrings drift off. With width 82 and shift 13 they hang at 83.8 and
  // -94.2.
  earrings: (_canvas, color, { width, shift }) =>
    bothSides(
      (s) =>
        `<circle cx="${s * (width + 7) - shift * 0.4}" cy="54" r="6" fill="${lighter(color, 0.4)}" stroke="${darker(color, 0.4)}" stroke-width="1.8"/><path d="M${s * (width + 7) - shift * 0.4} 60 l8 22 l-8 12 l-8 -12Z" fill="${color}" stroke="${darker(color, 0.4)}" stroke-width="1.8"/>`,
    ),
  // The smaller, lighter bloom is painted second and so overlaps the larger one.
  flower: (_canvas, color) => `${flower(82, -66, 1.15, color)}${flower(64, -94, 0.8, lighter(color, 0.3))}`,
  // Each row is x, y and rotation; the first six form mirrored pairs with x and rotation negated.
  // Shades alternate by index, so the two leaves of a pair differ: index 0 has the plain colour
  // and its partner, index 3, the lighter one.
  leaves: (_canvas, color) =>
    [
      [-92, -70, -40],
      [-74, -104, -10],
      [-44, -130, 16],
      [92, -70, 40],
      [74, -104, 10],
      [44, -130, -16],
      [0, -140, 0],
    ]
      .map(
        ([x, y, turn], i) =>
          `<path transform="translate(${x} ${y}) rotate(${turn})" d="M0 16 C-15 4 -12 -16 0 -26 C12 -16 15 4 0 16Z" fill="${i % 2 ? lighter(color, 0.2) : color}" stroke="${darker(color, 0.4)}" stroke-width="1.6"/>`,
      )
      .join(''),
  // The sticks cross near 0 -180, within the height that the `bun` hairstyle fills. Only the
  // sticks take the colour; the beads are fixed.
  hairpins: (_canvas, color) =>
    `<path d="M-66 -214 L62 -148 M66 -214 L-58 -150" stroke="${color}" stroke-width="7" stroke-linecap="round"/><circle cx="-68" cy="-216" r="10" fill="#e8605a"/><circle cx="68" cy="-216" r="10" fill="#f2b84b"/>`,
  // Takes no parameters, which TypeScript accepts for `Draw`, so the colour passed in has no
  // effect.
  pencils: () =>
    `<path d="M-58 -236 L40 -158" stroke="#f0b93e" stroke-width="9"/><path d="M-58 -236 l-12 -9 l16 -2Z" fill="#3a2a2a"/><path d="M54 -232 L-30 -160" stroke="#d4574a" stroke-width="9"/>`,
  // Every x is multiplied by the side, which makes the horns exact mirror images.
  horns: (canvas, color) =>
    bothSides((s) =>
      part(
        canvas,
        `M${s * 40} -138 C${s * 62} -170 ${s * 74} -204 ${s * 54} -246 C${s * 100} -216 ${s * 106} -160 ${s * 78} -116Z`,
        color,
      ),
    ),
  // The bulb follows the stem in the markup and hides its end: the stem stops at y -222, inside a
  // circle of radius 13 around y -226.
  antennae: (_canvas, color) =>
    bothSides(
      (s) =>
        `<path d="M${s * 24} -140 C${s * 30} -180 ${s * 60} -190 ${s * 66} -222" fill="none" stroke="${color}" stroke-width="7" stroke-linecap="round"/><circle cx="${s * 66}" cy="-226" r="13" fill="${lighter(color, 0.5)}" stroke="${darker(color, 0.3)}" stroke-width="2"/>`,
    ),
  // The same curve is stroked twice, 20 wide and dark, then 11 wide and light, which leaves a dark
  // edge of 4.5 on each side. The ear cups come last and cover the ends of the band.
  headphones: (canvas, color) =>
    `<path d="M-108 -10 C-124 -190 124 -190 108 -10" fill="none" stroke="${darker(color, 0.45)}" stroke-width="20"/><path d="M-108 -10 C-124 -190 124 -190 108 -10" fill="none" stroke="${lighter(color, 0.15)}" stroke-width="11"/>${bothSides((s) => part(canvas, blob([s * 92, -34, s * 120, -38, s * 134, 6, s * 122, 50, s * 92, 46, s * 86, 6]), color))}`,
  /** A cloth that frames the face and falls over the shoulders. */
  headscarf: (canvas, color, { width }) =>
    `${part(canvas, `M0 -164 C-150 -164 -134 40 -112 110 C-104 160 -150 200 -190 250 C-90 330 90 330 190 250 C150 200 104 160 112 110 C134 40 150 -164 0 -164Z M0 -92 C${-width * 0.7} -92 ${-width + 3} -50 ${-width + 2} 0 C${-width + 6} 70 -50 122 0 126 C50 122 ${width - 6} 70 ${width - 2} 0 C${width - 3} -50 ${width * 0.7} -92 0 -92Z`, color).replace('<path', '<path fill-rule="evenodd"')}
     <g fill="none" stroke="${darker(color, 0.4)}" stroke-width="4" stroke-linecap="round" opacity=".55"><path d="M-104 90 C-60 180 50 190 130 200"/><path d="M-110 130 C-60 220 40 240 150 240"/><path d="M-96 -60 C-70 -140 40 -150 90 -90"/></g>
     <path d="M${-width + 2} -30 C${-width + 8} -76 -50 -90 0 -91 C50 -90 ${width - 8} -76 ${width - 2} -30" fill="none" stroke="#f1c76a" stroke-width="5"/>`,
  // The folds are laid on the cloth before the jewel, so none of them crosses it. The jewel keeps
  // its own colours.
  turban: (canvas, color) =>
    `${part(canvas, 'M-102 -48 C-132 -120 -90 -206 0 -208 C90 -206 132 -120 102 -48 C60 -96 -60 -96 -102 -48Z', color)}
     <g fill="none" stroke="${darker(color, 0.4)}" stroke-width="4" opacity=".6"><path d="M-104 -70 C-40 -150 40 -170 96 -150"/><path d="M104 -70 C40 -130 -40 -190 -70 -178"/><path d="M-60 -86 C0 -120 60 -140 112 -110"/></g>
     <path d="M0 -150 l17 24 l-17 26 l-17 -26Z" fill="#7fe0d0" stroke="#f1c76a" stroke-width="5"/>`,
  // The brim covers the foot of the cone, and the gold band then covers the seam: mid-front the
  // brim begins at about y -100 and the band reaches down to about -86. Each star row is x, y and
  // scale.
  wizardHat: (canvas, color) =>
    `${part(canvas, 'M-96 -92 C-70 -170 -40 -240 46 -330 C40 -280 62 -230 96 -92 C50 -70 -50 -70 -96 -92Z', color)}
     ${part(canvas, 'M-178 -70 C-120 -110 120 -110 178 -70 C120 -46 -120 -46 -178 -70Z', color)}
     <path d="M-92 -100 C-40 -82 40 -82 94 -100 L90 -122 C40 -104 -40 -104 -86 -122Z" fill="#f1c76a"/>
     ${[
       [-20, -170, 1.2],
       [34, -212, 0.8],
       [40, -150, 0.7],
     ]
       .map(
         ([x, y, size]) =>
           `<path transform="translate(${x} ${y}) scale(${size})" d="M0 -14 L4 -4 L14 0 L4 4 L0 14 L-4 4 L-14 0 L-4 -4Z" fill="#ffe9a8"/>`,
       )
       .join('')}`,
  // The gold trim repeats the two upper curves of the brim, so a change to one needs the same
  // change in the other. The feather comes last and lies over the brim.
  tricorne: (canvas, color) =>
    `${part(canvas, 'M-84 -104 C-86 -186 86 -186 84 -104Z', color)}
     ${part(canvas, 'M-150 -134 C-100 -84 -30 -70 0 -96 C30 -70 100 -84 150 -134 C150 -90 96 -50 0 -56 C-96 -50 -150 -90 -150 -134Z', color)}
     <path d="M-150 -134 C-100 -84 -30 -70 0 -96 C30 -70 100 -84 150 -134" fill="none" stroke="#f1c76a" stroke-width="6"/>
     <path d="M70 -130 C110 -220 190 -230 206 -180 C170 -196 130 -160 96 -112Z" fill="#f4ead8" stroke="#b8a58c" stroke-width="2"/>`,
  // Here the brim is painted last, over the lower edges of both crown and band, the reverse of the
  // wizard hat.
  fedora: (canvas, color) =>
    `${part(canvas, 'M-88 -96 C-96 -180 -50 -196 -14 -180 C20 -200 96 -190 88 -96Z', color)}<path d="M-90 -114 C-40 -98 40 -98 90 -114 L88 -92 C40 -78 -40 -78 -88 -92Z" fill="${darker(color, 0.6)}"/>
     ${part(canvas, 'M-160 -86 C-100 -104 100 -104 160 -86 C110 -56 -110 -56 -160 -86Z', color)}`,
  // The peak has a fixed dark colour whatever `color` is. After its starting point the star uses
  // relative steps, so changing that one point moves the whole star.
  cap: (canvas, color) =>
    `${part(canvas, 'M-112 -96 C-134 -168 -70 -188 0 -188 C70 -188 134 -168 112 -96Z', color)}
     <path d="M-102 -98 C-60 -112 60 -112 102 -98 L98 -74 C60 -86 -60 -86 -98 -74Z" fill="${darker(color, 0.35)}"/><path d="M-100 -86 C-60 -99 60 -99 100 -86" fill="none" stroke="#f1c76a" stroke-width="5"/>
     ${part(canvas, 'M-90 -78 C-60 -90 60 -90 90 -78 C70 -48 -70 -48 -90 -78Z', '#1c1a26')}<path d="M0 -148 l7 14 l16 2 l-12 11 l3 16 l-14 -8 l-14 8 l3 -16 l-12 -11 l16 -2Z" fill="#f1c76a"/>`,
  // The ribs start on a parabola that follows the arch of the cuff: at x 4 the start is about y
  // -90, at x 90 about -79. Each then runs 34 upwards.
  beanie: (canvas, color) =>
    `${part(canvas, 'M-104 -70 C-120 -204 120 -204 104 -70Z', color)}${part(canvas, 'M-110 -58 C-60 -84 60 -84 110 -58 L108 -100 C60 -126 -60 -126 -108 -100Z', lighter(color, 0.12))}
     <g stroke="${darker(color, 0.35)}" stroke-width="3" opacity=".6">${[-84, -62, -40, -18, 4, 26, 48, 70, 90].map((x) => `<path d="M${x} ${-74 - (1 - (x / 110) ** 2) * 16} v-34"/>`).join('')}</g><circle cx="0" cy="-188" r="27" fill="${canvas.radial([lighter(color, 0.6), lighter(color, 0.15)], [0.4, 0.3], 0.8)}"/>`,
  // Odd dots sit 18 higher, which gives a zigzag of -104, -122, -104 and so on. The second part is
  // the loose end, on one side only.
  bandana: (canvas, color) =>
    `${part(canvas, 'M-100 -60 C-116 -176 116 -176 100 -60 C60 -96 -60 -96 -100 -60Z', color)}${part(canvas, 'M96 -66 C120 -60 142 -30 150 6 C128 0 110 -20 98 -46Z', color)}
     ${[-60, -30, 0, 30, 60].map((x, i) => `<circle cx="${x}" cy="${-104 - (i % 2) * 18}" r="5" fill="#fff" opacity=".8"/>`).join('')}`,
  // The base of each point follows the curve of the band: at x 14 it lies near y -82, at x 70 near
  // -73. The points therefore straddle the upper edge instead of standing in a straight row.
  headband: (_canvas, color) =>
    `<path d="M-103 -62 C-60 -98 60 -98 103 -62 L102 -42 C60 -78 -60 -78 -102 -42Z" fill="${color}" stroke="${darker(color, 0.45)}" stroke-width="2"/>${[-70, -42, -14, 14, 42, 70].map((x) => `<path d="M${x - 9} ${-64 - (1 - (x / 100) ** 2) * 18} l9 -13 l9 13Z" fill="${mix(color, '#ffe08a', 0.8)}"/>`).join('')}`,
  // Passes its own colours to the goggles helper, so `color` affects only the cap and its
  // stitching. The lenses sit 14 higher than in the plain `goggles` entry.
  flightCap: (canvas, color) =>
    `${part(canvas, 'M0 -166 C-150 -166 -122 20 -112 86 C-104 116 -80 110 -78 88 C-92 40 -96 -40 -62 -74 C-30 -94 30 -94 62 -74 C96 -40 92 40 78 88 C80 110 104 116 112 86 C122 20 150 -166 0 -166Z', color)}
     <path d="M-64 -72 C-30 -92 30 -92 64 -72" fill="none" stroke="${lighter(color, 0.4)}" stroke-width="3" stroke-dasharray="7 6"/>${goggles(canvas, '#b98a4a', '#7fc4d8', -126)}`,
  // The outline runs down one side, back up around the face and down the other, so the opening
  // lies outside the shape. Unlike the headscarf, which closes under the chin, it needs no special
  // fill rule.
  coif: (canvas, color) =>
    `${part(canvas, 'M0 -164 C-140 -164 -134 -30 -116 40 C-112 66 -92 60 -92 36 C-98 -30 -90 -66 -56 -88 C-24 -100 24 -100 56 -88 C90 -66 98 -30 92 36 C92 60 112 66 116 40 C134 -30 140 -164 0 -164Z', color)}
     <path d="M-100 -60 C-60 -130 60 -130 100 -60" fill="none" stroke="${darker(color, 0.2)}" stroke-width="3" opacity=".5"/>`,
  // The lighter brow band overlaps the shell, and the ridge runs from the top down onto the band.
  // The plume is drawn last, from the crown, in fixed colours.
  helmet: (canvas, color) =>
    `${part(canvas, 'M0 -182 C-136 -182 -124 -20 -112 90 C-100 120 -84 116 -82 84 C-88 20 -92 -30 -78 -58 C-40 -76 40 -76 78 -58 C92 -30 88 20 82 84 C84 116 100 120 112 90 C124 -20 136 -182 0 -182Z', color)}
     ${part(canvas, 'M-116 -70 C-60 -112 60 -112 116 -70 L112 -44 C60 -84 -60 -84 -112 -44Z', lighter(color, 0.2))}<path d="M0 -182 V-96" stroke="${darker(color, 0.4)}" stroke-width="5"/>
     <path d="M0 -178 C-10 -250 60 -290 130 -250 C100 -246 110 -214 60 -206 C40 -200 20 -196 0 -178Z" fill="#c9566b" stroke="#7a2b40" stroke-width="2"/>`,
  // Two strokes in one path, with a gap from y -14 to 14 that keeps the eye clear.
  scar: () =>
    '<path d="M52 -58 L66 -14 M56 14 L60 34" stroke="#b86a5a" stroke-width="5" stroke-linecap="round" opacity=".8"/>',
  // The arch peaks at about y -99, so the gem, which spans -118 to -84, sits across its highest
  // point.
  diadem: (_canvas, color) =>
    `<path d="M-94 -74 C-50 -108 50 -108 94 -74" fill="none" stroke="${color}" stroke-width="6"/><path d="M0 -118 l11 16 l-11 18 l-11 -18Z" fill="${lighter(color, 0.5)}" stroke="${darker(color, 0.3)}" stroke-width="2"/>`,
};
