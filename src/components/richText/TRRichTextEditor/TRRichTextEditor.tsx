import { memo, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { i18n, t } from '@/i18n/i18n';
import type { WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { isObject } from '@/utils/records';
import { getEditorLanguage } from './editorLanguage';
import { EDITOR_PAGE, EDITOR_SCRIPT } from './editorPage';

export interface RichTextEditorHandle {
  /** Gives up the focus. */
  blur: () => void;
}

type Tool = 'bold' | 'italic' | 'strikeThrough' | 'textColor' | 'emoticons' | 'formatOL' | 'formatUL';

interface TRRichTextEditorProps {
  ref?: Ref<RichTextEditorHandle>;
  /** HTML. */
  defaultValue?: string;
  placeholder?: string;
  toolbar?: Tool[];
  /** HTML. An emptied text is an `EMPTY_TEXT`. */
  onChangeText?: (text: string) => void;
}

const ALL_TOOLS: Tool[] = ['bold', 'italic', 'strikeThrough', 'textColor', 'emoticons', 'formatOL', 'formatUL'];
const SOURCE = { html: EDITOR_PAGE };

/** The text of a "TEXT_CHANGE"; nothing for any other message. */
function readText(message: string): unknown {
  try {
    const { type, obj }: { type?: unknown; obj?: unknown } = JSON.parse(message) ?? {};
    return type === 'TEXT_CHANGE' && isObject(obj) && 'text' in obj ? obj.text : undefined;
  } catch {
    return undefined;
  }
}

/** Writes texts with bold words, colours and lists. */
export const TRRichTextEditor = memo(function TRRichTextEditor({
  ref,
  defaultValue = '',
  placeholder,
  toolbar = ALL_TOOLS,
  onChangeText = doNothing,
}: TRRichTextEditorProps) {
  const page = useRef<WebViewHandle>(null);

  const send = (type: 'INIT' | 'BLUR', data: object) => {
    const call = `triggerEvent(${JSON.stringify(type)}, ${JSON.stringify(data)})`;
    page.current?.injectJavaScript(`try { ${call} } catch (error) {} true;`);
  };
  useImperativeHandle(ref, () => ({ blur: () => send('BLUR', {}) }));

  const start = () => {
    page.current?.injectJavaScript(EDITOR_SCRIPT);
    const language = getEditorLanguage(i18n.locale);
    const options = { language, placeholderText: placeholder, toolbarButtons: toolbar };
    send('INIT', { options, defaultValue });
  };
  const receive: WebViewProps['onMessage'] = ({ nativeEvent }) => {
    const text = readText(nativeEvent.data);
    if (typeof text === 'string' && text) onChangeText(text);
  };
  return (
    <View style={styles.box}>
      <TRWebView
        ref={page}
        aria-label={placeholder || t('message')}
        bounces={false}
        hideKeyboardAccessoryView
        onLoad={start}
        onMessage={receive}
        runsOnlyOurScripts
        scrollEnabled={false}
        source={SOURCE}
        testID="rich-text-editor"
      />
    </View>
  );
});

const styles = StyleSheet.create({
  box: {
    flex: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Metrics.BORDER_RADIUS,
  },
});
