import { StyleSheet } from 'react-native';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { isWebAddress } from '@/platform/webview/addresses';
import type { WebViewProps } from '@/platform/webview/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';

interface OutsidePageProps extends Omit<WebViewProps, 'source'> {
  uri: string;
  /** Shows the app's own page for an address. False where it has none. */
  openInApp?: (url: string) => boolean;
}

/** Each address is asked about. */
const ALL = ['*'];

/** Frames that a page makes for itself. */
const OWN_FRAME = /^(?:about|blob|data):/;

function staysInside({ url }: { url: string }): boolean {
  if (isWebAddress(url) || OWN_FRAME.test(url)) return true;
  void LinkingService.openUrl(url);
  return false;
}

/** A page that anybody may have written. Left alone, some systems open whatever scheme it asks for. */
export function OutsidePage({ uri, openInApp, ...props }: OutsidePageProps) {
  if (!isWebAddress(uri)) return <TREmptyContent text={t('invalid_link')} style={styles.invalid} />;
  return (
    <TRWebView
      {...props}
      source={{ uri }}
      originWhitelist={ALL}
      onShouldStartLoadWithRequest={(page) => !openInApp?.(page.url) && staysInside(page)}
    />
  );
}

const styles = StyleSheet.create({ invalid: { flex: 1, backgroundColor: defaultColors.foundations.white } });
