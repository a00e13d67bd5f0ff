import { Color, INK } from '@/engine'

/** Textures that one draw call can mix, so that pages and labels interleave without breaking the batch. */
export const TEXTURE_SLOTS = 8
/** One of these may be added to a vertex's slot number. */
export const GREY_FLAG = 16
/** The texture says how much of each pixel is lip, letter and ink; the added colour is the lip's, the tint the letters'. */
export const LETTERS_FLAG = 32

const { r, g, b } = Color.from(INK)
/** Red, green and blue from 0 to 1. */
export const INK_CHANNELS = [r / 255, g / 255, b / 255] as const

const VERTEX = `#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 addAndSlot;
uniform vec4 toClip;
out vec2 uv;
out vec4 color;
out vec4 addAndLook;
out float slot;
void main() {
  gl_Position = vec4(place * toClip.xy + toClip.zw, 0., 1.);
  int code = int(addAndSlot.a * 255. + .5);
  uv = texel;
  color = tint;
  addAndLook = vec4(addAndSlot.rgb, float(code / ${GREY_FLAG}));
  slot = float(code % ${GREY_FLAG});
}`

const pickTexel = Array.from(
  { length: TEXTURE_SLOTS },
  (_, index) => `if (slot < ${index}.5) t = textureLod(pages[${index}], uv, 0.);`,
).join('\n  else ')

/** Textures are premultiplied. Only the program for masks may discard, since that is slow on some hardware. */
const fragment = (forMask: boolean) => `#version 300 es
precision highp float;
uniform sampler2D pages[${TEXTURE_SLOTS}];
uniform float threshold;
in vec2 uv;
in vec4 color;
in vec4 addAndLook;
in float slot;
out vec4 pixel;
void main() {
  vec4 t = vec4(0.);
  ${pickTexel}
  ${forMask ? 'if (t.a <= threshold) discard;' : ''}
  vec3 add = addAndLook.rgb;
  vec3 rgb = min(t.rgb * color.rgb + t.a * add, t.a);
  if (addAndLook.a > 1.5) rgb = mat3(add, color.rgb, vec3(${INK_CHANNELS.join()})) * t.rgb;
  else if (addAndLook.a > .5) rgb = vec3(dot(rgb, vec3(.3, .59, .11)));
  pixel = vec4(rgb, t.a) * color.a;
}`

export interface Program {
  handle: WebGLProgram
  toClip: WebGLUniformLocation | null
  threshold: WebGLUniformLocation | null
}

export function createProgram(gl: WebGL2RenderingContext, forMask: boolean): Program {
  const handle = gl.createProgram()
  for (const [type, source] of [
    [gl.VERTEX_SHADER, VERTEX],
    [gl.FRAGMENT_SHADER, fragment(forMask)],
  ] as const) {
    const shader = gl.createShader(type)
    if (!shader) continue
    gl.shaderSource(shader, source)
    gl.compileShader(shader)
    gl.attachShader(handle, shader)
  }
  gl.linkProgram(handle)
  if (!gl.getProgramParameter(handle, gl.LINK_STATUS) && !gl.isContextLost()) {
    throw new Error(`The drawing program does not link: ${gl.getProgramInfoLog(handle)}`)
  }
  gl.useProgram(handle)
  gl.uniform1iv(
    gl.getUniformLocation(handle, 'pages'),
    Int32Array.from({ length: TEXTURE_SLOTS }, (_, index) => index),
  )
  return {
    handle,
    toClip: gl.getUniformLocation(handle, 'toClip'),
    threshold: gl.getUniformLocation(handle, 'threshold'),
  }
}
