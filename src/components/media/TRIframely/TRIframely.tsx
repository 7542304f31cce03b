import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useLoaded } from '@/components/hooks/useLoaded';
import { Pdf } from '@/components/media/Pdf/Pdf';
import { OUTSIDE_PAGE } from '@/components/media/TRWebView/outsidePage';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { DATA_TYPE_HTML, DATA_TYPE_PDF, type EmbedData, getEmbedUrlData } from '@/services/embedData';

interface TRIframelyProps {
  /** Counts as it is at first. */
  url: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A page of another site, in the form in which it is best shown. */
export function TRIframely({ url, containerStyle }: TRIframelyProps) {
  const [hasFailed, setFailed] = useState(false);
  const data = useLoaded(
    true,
    () => getEmbedUrlData(buildValues.embedKey, url),
    () => setFailed(true),
  );
  return (
    <View style={containerStyle}>
      {hasFailed ? (
        <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" testID="embed-failed" />
      ) : data ? (
        <Embed {...data} />
      ) : (
        <TRLoader />
      )}
    </View>
  );
}

function Embed({ dataType, dataValue }: EmbedData) {
  if (dataType === DATA_TYPE_PDF) return <Pdf uri={dataValue} />;
  return (
    <TRWebView
      {...OUTSIDE_PAGE}
      source={dataType === DATA_TYPE_HTML ? { html: dataValue } : { uri: dataValue }}
      testID="document_iframely_step_screen_webview"
    />
  );
}
