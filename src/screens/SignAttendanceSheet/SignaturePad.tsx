import { type Ref, type RefObject, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { t } from '@/i18n/i18n';
import type { WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { defaultColors } from '@/theme/colors';
import { fromBase64 } from '@/utils/base64';
import { page } from '@/webPages/built/signaturePad';
import type { SignaturePad as Pad, PadReport } from '@/webPages/signaturePad/types';

interface SignaturePadProps {
  ref: Ref<Pad>;
  /** What is typed. The next pad begins with it. */
  name: RefObject<string>;
  /** Called with each stroke and letter: whether there is anything. */
  onChange: (isDrawn: boolean) => void;
  /** Called with what was asked for by `read`: a PNG as a data address. */
  onPicture: (picture: string) => void;
}

const SOURCE = { html: fromBase64(page) };

/** Takes a signature by finger, pen or mouse, or a typed name. It fills its box. */
export function SignaturePad({ ref, name, onChange, onPicture }: SignaturePadProps) {
  const view = useRef<WebViewHandle>(null);
  const ask = (wish: keyof Pad) => () => view.current?.injectJavaScript(`signaturePad.${wish}(); true;`);
  const clear = () => {
    name.current = '';
    ask('clear')();
  };
  useImperativeHandle(ref, () => ({ clear, read: ask('read') }));
  const [former] = useState(() => JSON.stringify([name.current, t('sign_directly_in_the_box')]));

  const hear: WebViewProps['onMessage'] = ({ nativeEvent }) => {
    const report: PadReport = JSON.parse(nativeEvent.data);
    if (report.type === 'picture') return onPicture(report.picture);
    name.current = report.name;
    onChange(report.type === 'begin');
  };
  return (
    <TRWebView
      ref={view}
      source={SOURCE}
      startInLoadingState={false}
      onMessage={hear}
      aria-label={t('sign_directly_in_the_box')}
      injectedJavaScript={`signaturePad.start(...${former}); true;`}
      // Some devices draw the strokes late with it.
      androidLayerType="software"
      bounces={false}
      overScrollMode="never"
      scrollEnabled={false}
      showsVerticalScrollIndicator={false}
      textInteractionEnabled={false}
      style={styles.pad}
      testID="session_sign_attendance_area"
    />
  );
}

const styles = StyleSheet.create({ pad: { backgroundColor: defaultColors.transparent } });
