/**
 * The ways in which one picture becomes the next. Each is the body of a shader function of the point `p`, from
 * (0, 0) at the top left to (1, 1), with `progress`, the screen's `aspect`, and the pictures `before` and `after`.
 */
export const effects = {
  wipeLeft: { weight: 8, body: 'return p.x > 1.0 - progress ? after(p) : before(p);' },
  crosswarp: {
    weight: 8,
    body: `float turned = smoothstep(0.0, 0.6, progress * 1.6 - p.x * 0.6 - 0.2 * (1.0 - progress));
      vec2 stretch = vec2(p.x - 0.5, 0.0) * 0.85;
      return mix(before(p - stretch * turned), after(p - stretch * (1.0 - turned)), turned);`,
  },
  multiplyBlend: {
    weight: 8,
    body: `return mix(before(p), vec3(1.0), max(0.0, progress * 2.0 - 1.0))
      * mix(vec3(1.0), after(p), min(1.0, progress * 2.0));`,
  },
  circleopen: {
    weight: 8,
    body: `vec2 shape = vec2(aspect, 1.0);
      float away = length((p - 0.5) * shape) / length(0.5 * shape);
      return mix(after(p), before(p), smoothstep(progress * 1.2 - 0.2, progress * 1.2, away));`,
  },
  dreamy: {
    weight: 8,
    body: `vec2 wave = 0.025 * sin(progress * 3.14159) * sin(p.yx * vec2(18.0, 9.0) + progress * 8.0);
      return mix(before(p + wave), after(p - wave), progress);`,
  },
  simpleZoom: {
    weight: 8,
    body: 'return mix(before(0.5 + (p - 0.5) / (1.0 + 2.0 * progress)), after(p), smoothstep(0.3, 1.0, progress));',
  },
  directionalwipe: {
    weight: 12,
    body: 'return mix(after(p), before(p), smoothstep(progress * 1.3 - 0.3, progress * 1.3, (p.x + p.y) / 2.0));',
  },
  fade: { weight: 40, body: 'return mix(before(p), after(p), progress);' },
};

export type Effect = keyof typeof effects;

/** How a picture is held: enlarged, and shifted by a share of the screen. */
export type Pose = [zoom: number, x: number, y: number];

const slide = (x: number, y: number) => ({ weight: 1, from: [1.1, x, y] as Pose, to: [1.1, 0, 0] as Pose });

/** How a picture moves once it is on show. None uncovers an edge. */
export const motions = {
  zoomOut: { weight: 2, from: [1.1, 0, 0], to: [1, 0, 0] },
  zoomIn: { weight: 2, from: [1, 0, 0], to: [1.1, 0, 0] },
  slideInFromLeft: slide(-0.045, 0),
  slideInFromRight: slide(0.045, 0),
  slideInFromTop: slide(0, -0.045),
  slideInFromBottom: slide(0, 0.045),
} satisfies Record<string, { weight: number; from: Pose; to: Pose }>;

export type Motion = keyof typeof motions;

export function probabilityRandomPick<Name extends string>(table: Record<Name, { weight: number }>): Name {
  const names = Object.keys(table) as Name[];
  let rest = Math.random() * names.reduce((sum, name) => sum + table[name].weight, 0);
  for (const name of names) {
    rest -= table[name].weight;
    if (rest < 0) return name;
  }
  return names.at(-1)!;
}
