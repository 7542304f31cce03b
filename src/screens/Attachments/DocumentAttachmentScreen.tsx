import { useEffect, useState } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { BoxHelper } from '@/modules/documents/BoxHelper';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { AttachmentPage } from './AttachmentPage';

const renderLoader = () => <TRLoader cover />;

/** The address lasts a few minutes. Nothing is asked for without a key to the document store. */
const findAddress = async (boxId?: number | string): Promise<string | null> =>
  (boxId && buildValues.boxToken && (await BoxHelper.getBoxEmbedLink(buildValues.boxToken, boxId))) || null;

/** A document of the company's store. */
export function DocumentAttachmentScreen({ route }: { route: { params?: RouteParams['DocumentAttachment'] } }) {
  const boxId = route.params?.boxId;
  /** Null when there is none. */
  const [address, setAddress] = useState<string | null>();
  useEffect(() => void findAddress(boxId).then(setAddress), [boxId]);

  return (
    <AttachmentPage testID="document-attachment">
      {address === undefined && <TRLoader />}
      {address === null && <TREmptyContent iconName="fa-solid fa-face-frown" text={t('something_went_wrong')} />}
      {address && (
        <TRWebView
          source={{ uri: address }}
          startInLoadingState
          renderLoading={renderLoader}
          onError={() => setAddress(null)}
        />
      )}
    </AttachmentPage>
  );
}
