import { useEffect, useRef, useState } from 'react';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import type { ltiExternalToolStepGenerator } from '@/modules/steps/selectors/contents';
import { CookieHelper } from '@/services/CookieHelper';
import { LinkingService } from '@/services/linking/LinkingService';
import { getErrorMessage } from '@/utils/errors';
import { loadOnce } from '@/utils/loadOnce';
import { StepOpening } from '../StepOpening';

type ToolContent = ReturnType<ReturnType<typeof ltiExternalToolStepGenerator>>;

/** Ends well in any case: a tool that knows its visitor still opens. */
const clearCookies = () =>
  CookieHelper.clearCookies().catch((error) => console.warn('The cookies stay:', getErrorMessage(error)));

/** A tool of somebody else, which meets every visitor as a new one. */
export function LtiExternalToolStep({ content }: { content: ToolContent }) {
  const [prepare] = useState(() => loadOnce(clearCookies));
  /** The first address stays: a later one has a newer token, and would load the tool anew. */
  const [shownUrl, setShownUrl] = useState('');
  const hasFailed = useRef(false);
  useEffect(() => void prepare(), [prepare]);
  // The tool is announced and opened anew.
  useNetworkReturn(() => {
    if (hasFailed.current) setShownUrl('');
    hasFailed.current = false;
  });
  const noteFailure = () => {
    hasFailed.current = true;
  };

  if (shownUrl) return <TRWebView source={{ uri: shownUrl }} onError={noteFailure} />;
  if (!content?.url) return <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" />;
  const { url, launchType, externalToolName: provider } = content;
  const opensWindow = launchType === 'window';
  const open = async () => {
    // Cleared later, the cookies of the new session would go too.
    await prepare();
    if (opensWindow) await LinkingService.openUrlInAppBrowser(url, { isEphemeral: true });
    else setShownUrl(url);
  };
  return (
    <StepOpening
      announce={(seconds) =>
        t(opensWindow ? 'step_provider_open_text_new_window' : 'step_provider_open_text_this_page', {
          provider,
          seconds,
        })
      }
      opensWindow={opensWindow}
      onOpen={open}
    />
  );
}
