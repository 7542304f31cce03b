import { createLateComponent } from './createLateComponent';
import { PlainText } from './PlainText';
import type { HtmlEngineProps } from './types';

const drawing = createLateComponent(async () => (await import('./HtmlDrawing')).HtmlDrawing);

/** For owners that are loaded late themselves: both can be on their way at the same time. */
export const prepareHtmlEngine = drawing.prepare;

/** Draws HTML as views, so that nothing of it becomes markup of the page. The package behind it is only reached here. */
export function HtmlEngine(props: HtmlEngineProps) {
  const HtmlDrawing = drawing.useComponent();
  if (HtmlDrawing) return <HtmlDrawing {...props} />;
  return HtmlDrawing === null && <PlainText html={props.html} />;
}
