import { memo, useState } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { PdfView } from '@/platform/pdf/PdfView';

const renderLoading = () => <TRLoader cover />;

/** A PDF, or why it cannot be shown. */
export const Pdf = memo(function Pdf({ uri }: { uri: string }) {
  const [failure, setFailure] = useState<string>();
  const fail = (message = t('something_went_wrong')) => setFailure(message);
  if (failure !== undefined) return <TREmptyContent text={failure} iconName="fa-solid fa-file" testID="pdf-failed" />;
  return <PdfView uri={uri} renderLoading={renderLoading} onError={fail} aria-label={t('step_types.document')} />;
});
