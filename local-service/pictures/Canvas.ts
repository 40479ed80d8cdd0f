import { seededRandom } from '../seededRandom';

/** Colours as "#rrggbb". `amount` 0 gives the first, 1 the second. */
export function mix(first: string, second: string, amount: number): string {
  const channels = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  const other = channels(second);
  const mixed = channels(first).map((value, i) => Math.round(value + (other[i]! - value) * amount));
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

export const darker = (color: string, amount: number) => mix(color, '#120a1c', amount);
export const lighter = (color: string, amount: number) => mix(color, '#fff6e6', amount);

type Stop = string | [color: string, opacity: number];

/** Collects what the shapes of one drawing refer to: gradients, clips and filters. */
export class Canvas {
  private readonly definitions: string[] = [];
  /** The same for the same drawing after every start. */
  readonly random: () => number;

  constructor(name: string) {
    this.random = seededRandom(name);
  }

  private define(markup: (id: string) => string): string {
    const id = `d${this.definitions.length}`;
    this.definitions.push(markup(id));
    return `url(#${id})`;
  }

  /** From top to bottom unless told otherwise; in fractions of the painted shape. */
  linear(stops: Stop[], from: [number, number] = [0, 0], to: [number, number] = [0, 1]): string {
    return this.define(
      (id) =>
        `<linearGradient id="${id}" x1="${from[0]}" y1="${from[1]}" x2="${to[0]}" y2="${to[1]}">${stopMarkup(stops)}</linearGradient>`,
    );
  }

  radial(stops: Stop[], center: [number, number] = [0.5, 0.5], radius = 0.5): string {
    return this.define(
      (id) =>
        `<radialGradient id="${id}" cx="${center[0]}" cy="${center[1]}" r="${radius}">${stopMarkup(stops)}</radialGradient>`,
    );
  }

  clip(shapes: string): string {
    return this.define((id) => `<clipPath id="${id}">${shapes}</clipPath>`);
  }

  mask(shapes: string): string {
    return this.define((id) => `<mask id="${id}">${shapes}</mask>`);
  }

  filter(steps: string): string {
    return this.define(
      (id) =>
        `<filter id="${id}" filterUnits="userSpaceOnUse" x="-20" y="-20" width="640" height="1040" color-interpolation-filters="sRGB">${steps}</filter>`,
    );
  }

  blur(amount: number): string {
    return this.filter(`<feGaussianBlur stdDeviation="${amount}"/>`);
  }

  /** The whole drawing; `view` is the part of it that is wanted. */
  finish(content: string, view: [number, number, number, number]): string {
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${view.join(' ')}"><defs>${this.definitions.join('')}</defs>${content}</svg>`;
  }
}

const stopMarkup = (stops: Stop[]) =>
  stops
    .map((stop, i) => {
      const [color, opacity] = typeof stop === 'string' ? [stop, 1] : stop;
      return `<stop offset="${i / (stops.length - 1)}" stop-color="${color}" stop-opacity="${opacity}"/>`;
    })
    .join('');
