import { useEffect, useRef, useState } from 'react';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { openFile } from '@/platform/fileViewer';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { StepPlayerProps } from '../../types';
import { TRStepIFrameStep } from '../page/TRStepIFrameStep';
import { TRStepIframelyStep } from '../page/TRStepIframelyStep';
import { TRStepAudioStep } from '../sound/TRStepAudioStep';
import { TRStepVideoStep } from '../video/TRStepVideoStep';
import { chooseViewer, type ShownDocument, type Viewer } from './chooseViewer';
import { TRStepImageStep } from './TRStepImageStep';
import { TRStepPdfStep } from './TRStepPdfStep';
import { TRStepTxtStep } from './TRStepTxtStep';

/** For the player that shows the document. */
interface PassedProps extends Partial<StepPlayerProps> {
  canComment?: boolean;
  /** Opened from the library, and no step. */
  fromResources?: boolean;
}

interface TRStepDocumentStepProps extends PassedProps {
  isConnected: boolean;
  content?: ShownDocument;
}

const isOnDevice = (viewer: Viewer): boolean => 'uri' in viewer && viewer.uri.startsWith(FILE_SYSTEM_PATH);

/** A document, whatever kind of file it is. */
export function TRStepDocumentStep({ isConnected, content, showDownloadButton, ...props }: TRStepDocumentStepProps) {
  const [isLoaded, setLoaded] = useState(false);
  const isOffered = useRef(false);
  useEffect(() => {
    if (!content || isOffered.current) return;
    isOffered.current = true;
    const box = content.boxid || content.box?.file;
    if (content.canDownload && box) showDownloadButton?.(box);
  }, [content, showDownloadButton]);

  if (!content) return null;
  const viewer = chooseViewer(content, isConnected);
  // What is open needs no network, and only a copy may take its place.
  const staysOpen = isLoaded && !isConnected && !isOnDevice(viewer);
  return (
    <DocumentViewer
      {...props}
      viewer={staysOpen ? chooseViewer(content, true) : viewer}
      onLoad={() => setLoaded(true)}
    />
  );
}

function DocumentViewer({ viewer, onLoad, ...props }: PassedProps & { viewer: Viewer; onLoad: () => void }) {
  switch (viewer.name) {
    case 'pdf':
      return <TRStepPdfStep src={viewer.uri} />;
    case 'picture':
      return <TRStepImageStep src={viewer.uri} />;
    case 'text':
      return <TRStepTxtStep {...props} content={{ url: viewer.uri }} />;
    case 'sound':
      return <TRStepAudioStep {...props} content={{ url: viewer.uri }} />;
    case 'film':
      return <TRStepVideoStep {...props} content={{ url: viewer.uri, type: 'regular' }} />;
    case 'page':
      return <TRStepIFrameStep {...props} content={{ url: viewer.uri }} onLoad={onLoad} />;
    case 'embed':
      return <TRStepIframelyStep {...props} url={viewer.uri} />;
    case 'unsupported':
      return <UnsupportedFile {...viewer} />;
    case 'none':
      return (
        <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" testID="document-failed" />
      );
  }
}

const UnsupportedFile = ({ uri, extension }: { uri: string; extension: string }) => (
  <TREmptyContentWithButton
    iconName="fa-solid fa-file"
    text={t('file_type_not_supported', { extension })}
    buttonText={t('open_file_on_device')}
    onPress={() => {
      openFile(uri).catch((error) => reportFailure('A document could not be opened in another app', error));
    }}
    testID="document-unsupported"
  />
);
