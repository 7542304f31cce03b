import { device } from '@/platform/device';
import { clipText } from './clipText';

/** Tags that take more room than two lines have. */
const TALL_TAGS = ['img', 'svg', 'br', 'table', 'td', 'tr', 'th', 'tbody', 'thead'];

/** So many characters fit into two lines of so many points. */
const [CHARACTERS, WIDTH] = device.isTablet() ? [270, 976] : [88, 342];

const MARGINS = 2 * 24;

/** The beginning of an explanation, and whether there is more to see of it. */
export function shortenExplanation(explanation: string, screenWidth: number) {
  // A new line in HTML is none on the screen.
  const whole = explanation.replace(/\s+/g, ' ');
  const length = Math.round(((screenWidth - MARGINS) * CHARACTERS) / WIDTH);
  const text = clipText(whole, length, { html: true, maxLines: 2, stripTags: TALL_TAGS });
  return { text, isClipped: text !== `<html>${whole}</html>` };
}
