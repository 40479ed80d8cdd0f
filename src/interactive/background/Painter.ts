import type { ExpoWebGLRenderingContext } from 'expo-gl';
import type { TexturePicture } from '#/platform/pictures/texturePicture';
import { type Effect, effects, type Pose } from './effects';

export interface Texture {
  handle: WebGLTexture;
  aspect: number;
}

export interface Layer {
  texture: Texture;
  pose: Pose;
}

const VERTEX_SHADER = `
  attribute vec2 corner;
  varying vec2 point;
  void main() {
    point = vec2(corner.x, -corner.y) * 0.5 + 0.5;
    gl_Position = vec4(corner, 0.0, 1.0);
  }`;

/**
 * Every effect uses every uniform, or part of it. A phone takes the place of one that was left out for the first
 * place, and so writes over another.
 */
const fragmentShader = (body: string) => `
  precision highp float;
  varying vec2 point;
  uniform vec2 stage;
  #define progress stage.x
  #define aspect stage.y
  uniform sampler2D picture0, picture1;
  uniform vec4 frame0, frame1;
  vec3 before(vec2 p) { return texture2D(picture0, (p - 0.5 - frame0.zw) * frame0.xy + 0.5).rgb; }
  vec3 after(vec2 p) { return texture2D(picture1, (p - 0.5 - frame1.zw) * frame1.xy + 0.5).rgb; }
  vec3 blend(vec2 p) { ${body} }
  void main() { gl_FragColor = vec4(blend(point), 1.0); }`;

type Place = WebGLUniformLocation | null;

/** The places of its uniforms are asked for once: on a phone each question waits for the drawing thread. */
interface Program {
  handle: WebGLProgram;
  stage: Place;
  layers: { picture: Place; frame: Place }[];
}

/** Fills a canvas with a blend of two pictures. What it makes goes with the canvas's context. */
export class Painter {
  private readonly programs = new Map<Effect, Program | undefined>();

  constructor(private readonly gl: ExpoWebGLRenderingContext) {
    // One triangle that covers everything.
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
    gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW);
    gl.enableVertexAttribArray(0);
    gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0);
  }

  upload({ source, width, height }: TexturePicture): Texture {
    const { gl } = this;
    const handle = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, handle);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, source);
    return { handle, aspect: width / height };
  }

  release({ handle }: Texture): void {
    this.gl.deleteTexture(handle);
  }

  draw(effect: Effect, progress: number, layers: [Layer, Layer]): void {
    const { gl } = this;
    const program = this.programOf(effect) ?? this.programOf('fade');
    if (!program) return;
    const aspect = gl.drawingBufferWidth / gl.drawingBufferHeight;
    gl.viewport(0, 0, gl.drawingBufferWidth, gl.drawingBufferHeight);
    // biome-ignore lint/correctness/useHookAtTopLevel: no hook
    gl.useProgram(program.handle);
    gl.uniform2f(program.stage, progress, aspect);
    for (const [unit, { texture, pose }] of layers.entries()) {
      const { picture, frame } = program.layers[unit]!;
      const [zoom, x, y] = pose;
      gl.activeTexture(gl.TEXTURE0 + unit);
      gl.bindTexture(gl.TEXTURE_2D, texture.handle);
      gl.uniform1i(picture, unit);
      // The picture covers the screen: this much of its width and of its height is seen.
      const fit = aspect / texture.aspect;
      gl.uniform4f(frame, Math.min(1, fit) / zoom, Math.min(1, 1 / fit) / zoom, x, y);
    }
    gl.drawArrays(gl.TRIANGLES, 0, 3);
    gl.endFrameEXP();
  }

  private programOf(effect: Effect): Program | undefined {
    if (!this.programs.has(effect)) this.programs.set(effect, this.build(effect));
    return this.programs.get(effect);
  }

  private build(effect: Effect): Program | undefined {
    const { gl } = this;
    const handle = gl.createProgram();
    for (const [kind, source] of [
      [gl.VERTEX_SHADER, VERTEX_SHADER],
      [gl.FRAGMENT_SHADER, fragmentShader(effects[effect].body)],
    ] as const) {
      const shader = gl.createShader(kind);
      if (!shader) return undefined;
      gl.shaderSource(shader, source);
      gl.compileShader(shader);
      gl.attachShader(handle, shader);
    }
    gl.bindAttribLocation(handle, 0, 'corner');
    gl.linkProgram(handle);
    if (!gl.getProgramParameter(handle, gl.LINK_STATUS)) {
      console.warn('[BG] Failed to compile shader:', effect, gl.getProgramInfoLog(handle));
      return undefined;
    }
    const place = (name: string) => gl.getUniformLocation(handle, name);
    const layers = [0, 1].map((unit) => ({ picture: place(`picture${unit}`), frame: place(`frame${unit}`) }));
    return { handle, stage: place('stage'), layers };
  }
}
