export interface Point {
  x: number;
  y: number;
}

export const INK = '#22252a';
/** In points of the page. */
const WIDTH = 2.5;

const findMiddle = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

/** A line through the middles between its points has no corners. */
export function drawStroke(context: CanvasRenderingContext2D, [first, ...others]: Point[]): void {
  if (!first) return;
  Object.assign(context, { strokeStyle: INK, lineWidth: WIDTH, lineCap: 'round', lineJoin: 'round' });
  context.beginPath();
  context.moveTo(first.x, first.y);
  let last = first;
  for (const point of others) {
    const middle = findMiddle(last, point);
    context.quadraticCurveTo(last.x, last.y, middle.x, middle.y);
    last = point;
  }
  // A line without any length would not be drawn: this makes a dot of a tap.
  context.lineTo(last.x + 0.01, last.y);
  context.stroke();
}
