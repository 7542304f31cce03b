import { useState } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { PdfView } from '@/platform/pdf/PdfView';

const renderLoading = () => <TRLoader cover />;

/** A PDF, or why it cannot be shown. */
export function Pdf({ uri }: { uri: string }) {
  const [failure, setFailure] = useState<{ uri: string; text: string }>();
  const fail = (text = t('something_went_wrong')) => setFailure({ uri, text });
  // Perhaps nothing else was missing.
  useNetworkReturn(() => setFailure(undefined));
  if (failure?.uri === uri)
    return <TREmptyContent text={failure.text} iconName="fa-solid fa-file" testID="pdf-failed" />;
  return <PdfView uri={uri} renderLoading={renderLoading} onError={fail} aria-label={t('step_types.document')} />;
}
