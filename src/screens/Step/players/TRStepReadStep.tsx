import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'react-redux';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { useIsConnected } from '@/modules/connection/selectors';
import { getItemScreen } from '@/modules/media/selectors';
import type { ItemScreen } from '@/modules/media/types';
import { showCopies } from '@/modules/steps/mediaSources';
import { isPageTranslated } from '@/platform/translation';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { OnlineText } from './OnlineText';
import { ZoomTip } from './ZoomTip';

interface TRStepReadStepProps {
  title: string;
  /** HTML, in either field. */
  content?: { text?: string | null; content?: string | null };
  canComment?: boolean;
  isFullscreen?: boolean;
  fromResources?: boolean;
}

/** A text of a course, or of the library. */
export const TRStepReadStep = memo(function TRStepReadStep({
  title,
  content,
  canComment = false,
  isFullscreen = false,
  fromResources = false,
}: TRStepReadStepProps) {
  if (!content) return null;

  const text = content.text ?? content.content ?? '';
  return (
    <>
      {/* A new text is opened anew: a page that changes its text would cost the learner another press of Back. */}
      <OpenedText
        key={text}
        title={title}
        text={text}
        screen={getItemScreen(fromResources)}
        hasButton={canComment && !isFullscreen}
      />
      <ZoomTip />
    </>
  );
});

interface OpenedTextProps {
  title: string;
  text: string;
  screen: ItemScreen;
  hasButton: boolean;
}

/** What the app's drawing leaves out, or lays upon other lines. */
const NEEDS_PAGE =
  /<(?:audio|button|form|input|math|select|svg|textarea)\b|rowspan=|display: *flex|position: *absolute|list-style-type: none;/i;

/**
 * With a network it is a page; without one, or for a browser that translates, the app draws it. Either has its own place
 * for each line, so it stays what it was when the learner began to read.
 */
function OpenedText({ title, text, screen, hasButton }: OpenedTextProps) {
  const isConnected = useIsConnected();
  const [form, setForm] = useState<'page' | 'drawing' | undefined>(() =>
    isPageTranslated() && !NEEDS_PAGE.test(text) ? 'drawing' : undefined,
  );
  // A page that is still on its way may never come.
  if (!form && !isConnected) setForm('drawing');
  return form === 'drawing' ? (
    <OfflineText text={text} screen={screen} hasButton={hasButton} />
  ) : (
    <OnlineText title={title} text={text} screen={screen} onOpen={() => setForm('page')} />
  );
}

function OfflineText({ text, screen, hasButton }: Omit<OpenedTextProps, 'title'>) {
  const { getState } = useStore<RootState>();
  const [html] = useState(() => showCopies(HtmlHelper.extractBodyContent(text), getState().media, screen));
  return (
    <TRScrollView
      bounces={false}
      contentContainerStyle={[styles.offline, hasButton && styles.aboveButton]}
      useGestureHandler
    >
      <TRHtmlRenderer
        html={html}
        shouldAdjustImages
        shouldLoadOnMount
        shouldNavigateToImageOnPress
        testID="read_step_screen_html_renderer"
      />
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  offline: { flexGrow: 1, padding: Metrics.PAGE_PADDING },
  aboveButton: { paddingBottom: Metrics.PAGE_PADDING + Metrics.FAB_SIZE },
});
