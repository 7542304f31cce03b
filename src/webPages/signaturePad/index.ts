import { drawStroke, INK, type Point } from './drawStroke';
import type { PadReport, SignaturePage } from './types';

const canvas = document.querySelector('canvas') as HTMLCanvasElement;
const context = canvas.getContext('2d') as CanvasRenderingContext2D;
/** For whoever cannot draw: a name that is typed counts as well. */
const field = document.querySelector('input') as HTMLInputElement;

/** A canvas forgets what is on it with every new size, and a browser changes its height while its bars move. */
let strokes: Point[][] = [];
/** The finger, pen or mouse that draws. A palm beside it does not. */
let pointer: number | undefined;

const tell = (report: PadReport): void => window.ReactNativeWebView?.postMessage(JSON.stringify(report));

function draw(): void {
  const { clientWidth, clientHeight } = canvas;
  const ratio = window.devicePixelRatio;
  const [width, height] = [Math.round(clientWidth * ratio), Math.round(clientHeight * ratio)];
  if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
  context.setTransform(ratio, 0, 0, ratio, 0, 0);
  context.clearRect(0, 0, clientWidth, clientHeight);
  for (const stroke of strokes) drawStroke(context, stroke);
}

/** The pad fills its page. */
const toPoint = ({ clientX, clientY }: PointerEvent): Point => ({ x: clientX, y: clientY });

function begin(event: PointerEvent): void {
  if (pointer !== undefined || event.button !== 0) return;
  pointer = event.pointerId;
  canvas.setPointerCapture(pointer);
  strokes.push([toPoint(event)]);
  draw();
  tell({ type: 'begin', name: field.value });
}

function go(event: PointerEvent): void {
  if (event.pointerId !== pointer) return;
  // A quick hand is further than one point for each picture of the screen.
  const steps = event.getCoalescedEvents?.() ?? [];
  strokes.at(-1)?.push(...(steps.length ? steps : [event]).map(toPoint));
  draw();
}

function end(event: PointerEvent): void {
  if (event.pointerId === pointer) pointer = undefined;
}

function writeName(): void {
  const { clientWidth, clientHeight } = canvas;
  Object.assign(context, { font: 'italic 32px cursive', fillStyle: INK, textAlign: 'center', textBaseline: 'middle' });
  context.fillText(field.value, clientWidth / 2, clientHeight / 2, clientWidth - 32);
}

field.addEventListener('input', () => {
  const { value: name } = field;
  tell({ type: strokes.length || name.trim() ? 'begin' : 'empty', name });
});
canvas.addEventListener('pointerdown', begin);
canvas.addEventListener('pointermove', go);
canvas.addEventListener('lostpointercapture', end);
// Some systems scroll the page around the pad all the same.
canvas.addEventListener('touchmove', (event) => event.preventDefault(), { passive: false });
window.addEventListener('resize', draw);
draw();

const signaturePad: SignaturePage = {
  start: (name, label) => {
    field.ariaLabel = label;
    if (!name) return;
    field.value = name;
    field.dispatchEvent(new Event('input'));
  },
  clear: () => {
    strokes = [];
    field.value = '';
    draw();
  },
  read: () => {
    // A page that began without any size has none on its canvas yet.
    draw();
    writeName();
    tell({ type: 'picture', picture: canvas.toDataURL() });
    draw();
  },
};

Object.assign(window, { signaturePad });
