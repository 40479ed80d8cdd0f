import { type Canvas, darker, lighter, mix } from '../Canvas';
import { blob, curve, type Points, reversed } from '../paths';

export interface ClothesLook {
  skin: string;
  build: 'soft' | 'strong';
  /** What is worn outside, under it, and as the accent. */
  colors: [string, string, string];
}

const mirror = (points: Points) => points.map((value, i) => (i % 2 ? value : -value));
const bothSides = (draw: (side: number) => string) => `${draw(-1)}${draw(1)}`;

/** The neckline, from the left to the right. */
const necklines = {
  high: [-46, 152, -20, 164, 20, 164, 46, 152],
  round: [-76, 188, -46, 222, 46, 222, 76, 188],
  deep: [-70, 184, -34, 250, 0, 316, 34, 250, 70, 184],
} satisfies Record<string, Points>;

/** The outline of the body from below the picture up to the neck and down again. */
function torso(build: string, neckline: keyof typeof necklines, wide = 0): string {
  const w = (build === 'strong' ? 204 : 172) + wide;
  const neck = necklines[neckline];
  const right: Points = [
    ...neck.slice(-2),
    110,
    206 - wide * 0.3,
    w - 16,
    234 - wide * 0.4,
    w + 14,
    292,
    w + 28,
    400,
    w + 42,
    560,
    w + 50,
    960,
  ];
  const left = reversed(mirror(right));
  return `${curve(left)}${curve(neck).replace('M', 'L')}${curve(right).replace('M', 'L')}Z`;
}

/** A piece of cloth with the folds that fall from the shoulders. */
function cloth(canvas: Canvas, shape: string, color: string): string {
  const fill = canvas.linear([lighter(color, 0.14), color, darker(color, 0.42)], [0.35, 0], [0.6, 1]);
  const inside = canvas.clip(`<path d="${shape}"/>`);
  const dark = darker(color, 0.5);
  const fold = (points: Points, shade: string, opacity: number) =>
    `<path d="${blob(points)}" fill="${shade}" opacity="${opacity}"/>`;
  return `<path d="${shape}" fill="${fill}"/><g clip-path="${inside}">
    ${bothSides(
      (s) =>
        fold(
          [s * 150, 262, s * 176, 380, s * 168, 560, s * 190, 960, s * 120, 960, s * 142, 540, s * 146, 380],
          dark,
          0.42,
        ) +
        fold(
          [s * 92, 236, s * 104, 330, s * 86, 470, s * 104, 960, s * 60, 960, s * 74, 470, s * 90, 330],
          dark,
          0.2,
        ) +
        fold(
          [s * 122, 236, s * 134, 340, s * 118, 470, s * 110, 620, s * 104, 470, s * 118, 340],
          lighter(color, 0.4),
          0.2,
        ),
    )}</g>`;
}

export function drawNeck(canvas: Canvas, skin: string, build: string): string {
  const w = build === 'strong' ? 50 : 35;
  const shade = mix(skin, '#4b1836', 0.42);
  const shape = `M${-w} 60 C${-w + 4} 130 ${-w} 170 ${-w - 60} 206 L-150 250 L0 420 L150 250 L${w + 60} 206 C${w} 170 ${w - 4} 130 ${w} 60Z`;
  const inside = canvas.clip(`<path d="${shape}"/>`);
  return `<path d="${shape}" fill="${canvas.linear([mix(skin, shade, 0.3), skin, skin])}"/>
    <g clip-path="${inside}"><path d="${blob([-90, 60, 0, 40, 90, 60, 70, 124, 8, 176, -60, 140])}" fill="${shade}" opacity=".8"/>
    <path d="M-12 238 C-40 228 -80 234 -112 224 M12 238 C40 228 80 234 112 224" fill="none" stroke="${shade}" stroke-width="5" stroke-linecap="round" opacity=".45"/>
    <path d="M-30 156 C-24 190 -12 220 -6 236 M30 156 C24 190 12 220 6 236" fill="none" stroke="${shade}" stroke-width="4" stroke-linecap="round" opacity=".35"/></g>`;
}

const part = (canvas: Canvas, d: string, color: string, more = '') =>
  `<path d="${d}" fill="${canvas.linear([lighter(color, 0.16), darker(color, 0.16)])}" stroke="${darker(color, 0.45)}" stroke-width="2.2" stroke-linejoin="round" ${more}/>`;

const buttons = (x: number, ys: number[], color: string) =>
  ys
    .map(
      (y) =>
        `<circle cx="${x}" cy="${y}" r="7" fill="${color}" stroke="${darker(color, 0.5)}" stroke-width="2"/><circle cx="${x + 2}" cy="${y - 2}" r="2" fill="#fff" opacity=".6"/>`,
    )
    .join('');

/** The two fronts of an open coat, over what is worn under it. */
const fronts = (canvas: Canvas, color: string, build: string, gap = 60) => {
  const w = build === 'strong' ? 0 : -30;
  return bothSides((s) =>
    cloth(
      canvas,
      `M${s * 56} 166 C${s * 90} 196 ${s * 140} 204 ${s * (190 + w)} 222 C${s * (226 + w)} 240 ${s * (238 + w)} 320 ${s * (250 + w)} 420 C${s * (262 + w)} 560 ${s * (274 + w)} 680 ${s * 280} 960 L${s * (gap + 14)} 960 C${s * gap} 600 ${s * gap} 460 ${s * 46} 200Z`,
      color,
    ),
  );
};

const lapels = (canvas: Canvas, color: string) =>
  bothSides((s) =>
    part(
      canvas,
      `M${s * 42} 146 C${s * 66} 152 ${s * 86} 180 ${s * 94} 204 L${s * 146} 268 L${s * 116} 294 L${s * 130} 320 L${s * 58} 470 C${s * 50} 380 ${s * 46} 250 ${s * 38} 190Z`,
      color,
    ),
  );

/** A soft collar of two pointed halves. */
const shirtCollar = (canvas: Canvas, color: string) =>
  bothSides((s) =>
    part(
      canvas,
      `M${s * 44} 140 C${s * 54} 158 ${s * 70} 176 ${s * 78} 196 L${s * 40} 238 L${s * 2} 196 C${s * 20} 188 ${s * 36} 166 ${s * 44} 140Z`,
      color,
    ),
  );

const shirt = (canvas: Canvas, color: string, build: string) =>
  `${cloth(canvas, torso(build, 'high'), color)}<path d="M0 200 V800" stroke="${darker(color, 0.35)}" stroke-width="2.5"/>`;

const scarf = (canvas: Canvas, color: string) =>
  `${part(canvas, blob([-70, 150, 0, 184, 70, 150, 96, 184, 60, 232, 0, 244, -60, 232, -96, 184]), color)}
   ${part(canvas, 'M20 220 C50 300 44 380 60 470 L112 460 C100 380 100 290 70 214Z', color)}
   <path d="M-80 178 C-40 214 40 214 82 176 M-74 200 C-40 230 40 230 78 196" fill="none" stroke="${darker(color, 0.4)}" stroke-width="4" stroke-linecap="round" opacity=".5"/>`;

type Draw = (canvas: Canvas, look: ClothesLook) => string;

export const clothes: Record<string, Draw> = {
  sweater: (canvas, { colors: [outer], build }) =>
    `${cloth(canvas, torso(build, 'high', 6), outer)}
     ${part(canvas, 'M-54 130 C-60 160 -62 176 -72 198 C-30 228 30 228 72 198 C62 176 60 160 54 130 C30 152 -30 152 -54 130Z', outer)}
     <g stroke="${darker(outer, 0.4)}" stroke-width="2.5" opacity=".55">${[-44, -30, -15, 0, 15, 30, 44].map((x) => `<path d="M${x} ${148 - Math.abs(x) * 0.15} L${x * 1.2} ${210 - Math.abs(x) * 0.2}"/>`).join('')}</g>`,
  cardigan: (canvas, { colors: [outer, inner, accent], build }) =>
    `${shirt(canvas, inner, build)}${shirtCollar(canvas, inner)}${fronts(canvas, outer, build, 54)}
     <path d="M-46 200 C-60 330 -56 600 -62 960 M46 200 C60 330 56 600 62 960" fill="none" stroke="${darker(outer, 0.3)}" stroke-width="14" opacity=".6"/>${buttons(58, [400, 480, 560], accent)}`,
  apron: (canvas, { colors: [outer, inner], build }) =>
    `${shirt(canvas, inner, build)}${shirtCollar(canvas, inner)}
     ${cloth(canvas, 'M-92 336 C-40 350 40 350 92 336 C120 420 170 460 190 520 L200 960 L-200 960 L-190 520 C-170 460 -120 420 -92 336Z', outer)}
     ${bothSides((s) => part(canvas, `M${s * 76} 340 L${s * 60} 196 L${s * 76} 190 L${s * 96} 336Z`, outer))}
     <path d="M-84 350 C-40 364 40 364 84 350" fill="none" stroke="${lighter(outer, 0.35)}" stroke-width="3" stroke-dasharray="9 7" opacity=".7"/>`,
  coat: (canvas, { colors: [outer, inner, accent], build }) =>
    `${shirt(canvas, inner, build)}${shirtCollar(canvas, inner)}
     <path d="M-13 208 L13 208 L20 232 L10 420 L0 436 L-10 420 L-20 232Z" fill="${canvas.linear([lighter(accent, 0.15), darker(accent, 0.2)])}"/>
     ${fronts(canvas, outer, build)}${lapels(canvas, outer)}`,
  frockCoat: (canvas, { colors: [outer, inner, accent], build }) =>
    `${shirt(canvas, inner, build)}${[0, 1, 2, 3, 4]
      .map((i) =>
        part(
          canvas,
          blob([
            -20 - i * 4,
            206 + i * 34,
            0,
            198 + i * 34,
            20 + i * 4,
            206 + i * 34,
            32 + i * 3,
            240 + i * 34,
            12,
            250 + i * 34,
            0,
            242 + i * 34,
            -12,
            250 + i * 34,
            -32 - i * 3,
            240 + i * 34,
          ]),
          inner,
        ),
      )
      .reverse()
      .join('')}
     ${fronts(canvas, outer, build)}${lapels(canvas, outer)}${bothSides((s) => `<path d="M${s * 94} 204 L${s * 146} 268 L${s * 116} 294 L${s * 130} 320 L${s * 58} 470" fill="none" stroke="${accent}" stroke-width="7" stroke-linejoin="round"/>`)}${buttons(92, [400, 470, 540], accent)}${buttons(-92, [400, 470, 540], accent)}`,
  dinnerJacket: (canvas, { colors: [outer, inner, accent], build }) =>
    `${shirt(canvas, inner, build)}${shirtCollar(canvas, inner)}${buttons(0, [290, 350, 410], '#2a2030')}
     ${fronts(canvas, outer, build)}${bothSides((s) => part(canvas, `M${s * 50} 168 C${s * 96} 200 ${s * 110} 300 ${s * 62} 480 C${s * 54} 380 ${s * 52} 250 ${s * 44} 196Z`, darker(outer, 0.25)))}
     ${bothSides((s) => part(canvas, `M0 206 L${s * 50} 184 C${s * 58} 204 ${s * 58} 222 ${s * 50} 238 L0 218Z`, accent))}<circle cx="0" cy="212" r="9" fill="${darker(accent, 0.2)}"/>`,
  uniform: (canvas, { colors: [outer, , accent], build }) =>
    `${cloth(canvas, torso(build, 'high', 10), outer)}
     ${part(canvas, 'M-52 138 C-56 164 -60 180 -68 200 C-30 222 30 222 68 200 C60 180 56 164 52 138 C30 160 -30 160 -52 138Z', outer)}
     <path d="M-66 198 C-30 220 30 220 66 198 M0 214 V800" fill="none" stroke="${accent}" stroke-width="5"/>
     ${buttons(-34, [270, 350, 430, 510], accent)}${buttons(34, [270, 350, 430, 510], accent)}
     ${bothSides((s) => part(canvas, blob([s * 116, 208, s * 176, 222, s * 206, 250, s * 196, 268, s * 150, 246, s * 114, 232]), accent))}`,
  kimono: (canvas, { colors: [outer, inner, sash], build }) => {
    const side = (s: number, color: string) =>
      part(
        canvas,
        `M${s * 50} 160 C${s * 64} 210 ${s * 36} 300 ${s * -40} 430 L${s * -6} 470 C${s * 70} 350 ${s * 104} 240 ${s * 82} 180Z`,
        color,
      );
    const shape = torso(build, 'deep', 8);
    return `${cloth(canvas, shape, outer)}${side(-1, inner)}${side(1, inner)}
      <g clip-path="${canvas.clip(`<path d="${shape}"/>`)}"><path d="M-270 500 C-100 480 100 480 270 500 L270 960 L-270 800Z" fill="${canvas.linear([lighter(sash, 0.12), darker(sash, 0.35)])}"/>
      <path d="M-270 540 C-100 520 100 520 270 540" fill="none" stroke="${lighter(sash, 0.4)}" stroke-width="6" opacity=".6"/></g>
      ${[-150, -90, 110, 160].map((x, i) => `<g transform="translate(${x} ${330 + ((i * 37) % 90)}) scale(${1 + (i % 2) * 0.4})" fill="${lighter(inner, 0.2)}" opacity=".65">${[0, 72, 144, 216, 288].map((a) => `<ellipse rx="6" ry="10" cy="-10" transform="rotate(${a})"/>`).join('')}</g>`).join('')}`;
  },
  gown: (canvas, { colors: [outer, , accent], build }) =>
    `${cloth(canvas, torso(build, 'deep'), outer)}
     <path d="${curve([-70, 184, -34, 250, 0, 316, 34, 250, 70, 184])}" fill="none" stroke="${accent}" stroke-width="6" stroke-linejoin="round"/>
     <path d="M-40 178 C-24 214 24 214 40 178" fill="none" stroke="${accent}" stroke-width="3.5"/><circle cx="0" cy="210" r="9" fill="${lighter(accent, 0.4)}" stroke="${darker(accent, 0.3)}" stroke-width="2.5"/>`,
  cloak: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'round'), inner)}
     ${bothSides((s) => cloth(canvas, `M${s * 44} 176 C${s * 100} 170 ${s * 180} 196 ${s * 220} 262 C${s * 250} 400 ${s * 262} 600 ${s * 280} 960 L${s * 96} 960 C${s * 90} 560 ${s * 96} 400 ${s * 24} 262Z`, outer))}
     ${bothSides((s) => part(canvas, blob([s * 30, 232, s * 60, 178, s * 104, 160, s * 150, 186, s * 120, 226, s * 70, 246]), outer))}
     <circle cx="0" cy="254" r="19" fill="${canvas.radial([lighter(accent, 0.5), darker(accent, 0.25)], [0.35, 0.3], 0.8)}" stroke="${darker(accent, 0.5)}" stroke-width="2.5"/>`,
  vest: (canvas, { colors: [outer, inner, accent], build }) =>
    `${shirt(canvas, inner, build)}${shirtCollar(canvas, inner)}
     ${bothSides((s) => cloth(canvas, `M${s * 84} 196 C${s * 120} 210 ${s * 140} 230 ${s * 146} 280 C${s * 140} 420 ${s * 160} 620 ${s * 170} 960 L${s * 2} 960 L${s * 2} 420Z`, outer))}
     ${buttons(0, [450, 520], accent)}<path d="M10 520 C60 560 90 550 110 520" fill="none" stroke="${accent}" stroke-width="4"/>`,
  labCoat: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'round'), inner)}${fronts(canvas, outer, build)}${lapels(canvas, outer)}
     <rect x="104" y="420" width="70" height="60" rx="6" fill="${darker(outer, 0.1)}" stroke="${darker(outer, 0.4)}" stroke-width="2"/><path d="M122 430 V392 M138 430 V400" stroke="${accent}" stroke-width="7" stroke-linecap="round"/>`,
  scrubs: (canvas, { colors: [outer, , accent], build }) =>
    `${cloth(canvas, torso(build, 'deep', 6), outer)}<path d="${curve([-70, 184, -34, 250, 0, 316, 34, 250, 70, 184])}" fill="none" stroke="${darker(outer, 0.3)}" stroke-width="9" stroke-linejoin="round"/>
     <path d="M-78 190 C-96 280 -70 360 -20 392 M78 190 C96 280 80 360 34 396" fill="none" stroke="${accent}" stroke-width="9" stroke-linecap="round"/><circle cx="8" cy="406" r="21" fill="${canvas.radial(['#ffffff', '#8d97a8'], [0.35, 0.3], 0.8)}" stroke="#4a5364" stroke-width="3"/>`,
  spaceSuit: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'high', 26), outer)}
     ${part(canvas, blob([-112, 186, -60, 150, 60, 150, 112, 186, 96, 232, 0, 254, -96, 232]), inner)}
     <ellipse cx="0" cy="186" rx="70" ry="26" fill="${darker(inner, 0.65)}"/>
     ${part(canvas, 'M-80 330 H80 C92 330 96 338 96 348 V440 C96 452 90 460 80 460 H-80 C-90 460 -96 452 -96 440 V348 C-96 338 -92 330 -80 330Z', inner)}
     <rect x="-70" y="352" width="66" height="40" rx="6" fill="${accent}"/><circle cx="34" cy="372" r="11" fill="#ff7a59"/><circle cx="66" cy="372" r="11" fill="#9fe870"/><path d="M-66 420 H66" stroke="${darker(inner, 0.4)}" stroke-width="7" stroke-linecap="round"/>
     ${bothSides((s) => `<path d="M${s * 176} 330 C${s * 196} 336 ${s * 220} 336 ${s * 236} 326" fill="none" stroke="${accent}" stroke-width="12"/>`)}`,
  flightJacket: (canvas, { colors: [outer, fur, accent], build }) =>
    `${cloth(canvas, torso(build, 'high'), accent)}${fronts(canvas, outer, build, 30)}
     ${bothSides((s) => part(canvas, blob([s * 30, 268, s * 44, 190, s * 66, 140, s * 104, 156, s * 128, 206, s * 96, 262, s * 62, 316]), fur))}
     ${bothSides((s) => `<g stroke="${darker(fur, 0.25)}" stroke-width="3" stroke-linecap="round" opacity=".6">${[0, 1, 2, 3, 4, 5, 6, 7].map((i) => `<path d="M${s * (56 + ((i * 23) % 50))} ${170 + i * 14} l${s * 8} 10"/>`).join('')}</g>`)}
     <path d="M-30 320 V800" stroke="${lighter(accent, 0.5)}" stroke-width="5" stroke-dasharray="5 5" opacity=".7"/>`,
  jacket: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'round'), inner)}${fronts(canvas, outer, build, 50)}
     ${bothSides((s) => part(canvas, `M${s * 44} 214 C${s * 46} 176 ${s * 50} 150 ${s * 62} 130 C${s * 88} 140 ${s * 104} 170 ${s * 108} 204 C${s * 92} 236 ${s * 70} 250 ${s * 50} 262Z`, outer))}
     ${bothSides((s) => `<path d="M${s * 190} 268 C${s * 206} 360 ${s * 214} 500 ${s * 226} 960" fill="none" stroke="${accent}" stroke-width="8"/>`)}`,
  parka: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'high', 26), outer)}
     ${part(canvas, blob([-120, 216, -104, 150, -60, 128, 60, 128, 104, 150, 120, 216, 60, 256, 0, 262, -60, 256]), inner)}
     <ellipse cx="0" cy="172" rx="62" ry="34" fill="${darker(outer, 0.6)}"/>
     <path d="M0 262 V800" stroke="${accent}" stroke-width="9"/>
     ${bothSides((s) => `<path d="M${s * 60} 256 C${s * 90} 420 ${s * 90} 600 ${s * 96} 960" fill="none" stroke="${accent}" stroke-width="20"/><rect x="${s * 88 - 18}" y="400" width="36" height="24" rx="5" fill="${darker(accent, 0.4)}"/>`)}`,
  tunic: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'round', 4), inner)}
     ${cloth(canvas, 'M-196 226 C-120 196 -90 190 -60 196 C-20 300 90 420 230 480 L260 960 L-270 960 L-230 320Z', outer)}
     <path d="M-60 196 C-20 300 90 420 230 480" fill="none" stroke="${accent}" stroke-width="9"/>
     <circle cx="-108" cy="212" r="20" fill="${canvas.radial([lighter(accent, 0.5), darker(accent, 0.3)], [0.35, 0.3], 0.8)}" stroke="${darker(accent, 0.5)}" stroke-width="2.5"/>`,
  poncho: (canvas, { colors: [outer, inner, accent], build }) => {
    const shape = torso(build, 'round', 30);
    const stripe = (y: number, color: string, width: number) =>
      `<path d="M-320 ${y + 110} C-150 ${y} 150 ${y} 320 ${y + 110}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
    const teeth = Array.from({ length: 15 }, (_, i) => {
      const x = -245 + i * 35;
      const y = 372 + (x / 320) ** 2 * 82;
      return `<path d="M${x} ${y} l17 -24 l17 24Z" fill="${accent}"/>`;
    }).join('');
    return `${cloth(canvas, shape, outer)}<g clip-path="${canvas.clip(`<path d="${shape}"/>`)}">${stripe(262, inner, 22)}${stripe(300, accent, 8)}${teeth}${stripe(390, inner, 26)}${stripe(430, accent, 8)}${stripe(500, inner, 14)}</g>`;
  },
  armour: (canvas, { colors: [outer, , accent], build }) =>
    `${cloth(canvas, torso(build, 'high', 20), outer)}
     ${part(canvas, blob([-96, 170, -50, 140, 50, 140, 96, 170, 70, 216, 0, 232, -70, 216]), lighter(outer, 0.15))}
     ${bothSides((s) =>
       [0, 1, 2]
         .map((i) =>
           part(
             canvas,
             blob([
               s * (100 + i * 12),
               204 + i * 44,
               s * (170 + i * 10),
               200 + i * 48,
               s * (230 + i * 6),
               262 + i * 48,
               s * (214 + i * 6),
               300 + i * 46,
               s * (150 + i * 6),
               270 + i * 44,
             ]),
             lighter(outer, 0.1),
           ),
         )
         .reverse()
         .join(''),
     )}
     <path d="M0 236 V800 M-90 400 C-40 430 40 430 90 400" fill="none" stroke="${darker(outer, 0.4)}" stroke-width="5"/><path d="M0 300 l16 26 l-16 30 l-16 -30Z" fill="${accent}"/>`,
  cape: (canvas, { colors: [outer, inner, accent], build }) =>
    `${bothSides((s) => part(canvas, `M${s * 30} 260 C${s * 60} 200 ${s * 90} 120 ${s * 128} 30 C${s * 180} 90 ${s * 206} 200 ${s * 190} 290Z`, inner))}
     ${cloth(canvas, torso(build, 'high', 0), accent)}
     ${bothSides((s) => cloth(canvas, `M${s * 36} 236 C${s * 90} 200 ${s * 170} 210 ${s * 216} 270 C${s * 250} 420 ${s * 266} 620 ${s * 284} 960 L${s * 130} 960 C${s * 130} 560 ${s * 120} 400 ${s * 36} 300Z`, outer))}
     <path d="M-36 264 C-14 280 14 280 36 264" fill="none" stroke="#ffd76a" stroke-width="7"/><path d="M-14 330 L16 330 L2 372 L24 372 L-14 440 L-2 392 L-22 392Z" fill="#ffd76a"/>`,
  overalls: (canvas, { colors: [outer, inner, accent], build }) =>
    `${shirt(canvas, inner, build)}${shirtCollar(canvas, inner)}
     ${cloth(canvas, 'M-96 350 H96 L130 480 L210 540 L220 960 L-220 960 L-210 540 L-130 480Z', outer)}
     ${bothSides((s) => part(canvas, `M${s * 66} 392 L${s * 104} 206 L${s * 134} 214 L${s * 98} 392Z`, outer))}
     ${buttons(-82, [376], accent)}${buttons(82, [376], accent)}<rect x="-44" y="410" width="88" height="70" rx="8" fill="${darker(outer, 0.15)}" stroke="${lighter(outer, 0.3)}" stroke-width="3" stroke-dasharray="8 6"/>`,
  shawl: (canvas, { colors: [outer, inner, accent], build }) =>
    `${cloth(canvas, torso(build, 'round'), inner)}
     <path d="M-50 196 C-30 260 30 260 50 196" fill="none" stroke="${accent}" stroke-width="5" stroke-dasharray="1 11" stroke-linecap="round"/><path d="M-64 196 C-40 300 40 300 64 196" fill="none" stroke="${lighter(accent, 0.3)}" stroke-width="9" stroke-dasharray="1 17" stroke-linecap="round"/>
     ${bothSides((s) => cloth(canvas, `M${s * 76} 190 C${s * 130} 184 ${s * 200} 210 ${s * 236} 280 C${s * 262} 420 ${s * 270} 620 ${s * 280} 960 L${s * 40} 960 C${s * 60} 560 ${s * 30} 440 ${s * -10} 400 C${s * 50} 340 ${s * 76} 260 ${s * 76} 190Z`, outer))}
     ${bothSides((s) => `<path d="M${s * 80} 196 C${s * 84} 270 ${s * 54} 350 ${s * -6} 404" fill="none" stroke="${accent}" stroke-width="6" stroke-dasharray="3 9" stroke-linecap="round"/>`)}`,
  collarDress: (canvas, { colors: [outer, inner], build }) =>
    `${cloth(canvas, torso(build, 'high'), outer)}
     ${bothSides((s) => part(canvas, `M0 206 C${s * 20} 196 ${s * 40} 170 ${s * 46} 146 C${s * 90} 176 ${s * 150} 200 ${s * 176} 236 C${s * 160} 290 ${s * 120} 322 ${s * 76} 330 C${s * 50} 290 ${s * 20} 250 0 206Z`, inner))}`,
  scarfCoat: (canvas, look) => `${clothes.jacket!(canvas, look)}${scarf(canvas, look.colors[2])}`,
};
