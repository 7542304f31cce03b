import { Component, type ComponentType, type PropsWithChildren } from 'react';
import { type LateComponent, prepare, useLateComponent } from '@/components/hooks/lateComponent';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { PlainText } from './PlainText';
import type { HtmlEngineProps } from './types';

const drawing: LateComponent<ComponentType<HtmlEngineProps>> = {
  load: async () => (await import('./HtmlDrawing')).HtmlDrawing,
};

/** For owners that are loaded late themselves: both can be on their way at the same time. */
export const prepareHtmlEngine = () => prepare(drawing);

type GuardProps = PropsWithChildren<Pick<HtmlEngineProps, 'html' | 'baseStyle'>>;

/** Anybody may have written the text. One that cannot be drawn must not end the app for all who read it. */
class Guard extends Component<GuardProps, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });

  override state = { hasFailed: false };

  override componentDidCatch = CrashReportService.captureException;

  override render() {
    const { html, baseStyle, children } = this.props;
    return this.state.hasFailed ? <PlainText html={html} style={baseStyle} /> : children;
  }
}

/** Draws HTML as views: nothing of it becomes markup of the page. The package that does it is reached only here. */
export function HtmlEngine(props: HtmlEngineProps) {
  const HtmlDrawing = useLateComponent(drawing);
  const { html, baseStyle } = props;
  if (!HtmlDrawing) return HtmlDrawing === null && <PlainText html={html} style={baseStyle} />;
  return (
    <Guard key={html} html={html} baseStyle={baseStyle}>
      <HtmlDrawing {...props} />
    </Guard>
  );
}
