/*
 * Turns the stored content of a step into what the player of its kind needs. The step factories
 * start from `stepContentGenerator`, check `stepType` before they read fields of that kind, and
 * give undefined for another kind. Results are remembered per created selector, so a caller has to
 * keep the one it made instead of calling the factory at each render. Where an address carries the
 * session's token, the token is an input next to the content, and a new one builds a new address.
 */
import { createSelector } from '@reduxjs/toolkit';
import { frontUrlSelector } from '@/modules/authentication/selectors/addresses';
import { accessTokenSelector, jwtTokenSelector } from '@/modules/authentication/selectors/session';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { getDocumentType } from '@/modules/media/fileTypes';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import { getScreenState } from '@/modules/media/selectors';
import type { MediaKind } from '@/modules/media/types';
import type { RootState } from '@/store/current';
import { buildDocumentUrl, buildScormUrl } from '../addresses';
import { StepType, UploadType } from '../constants';
import { documentForStepFormatter } from '../formatters/documents';
import { stepContentGenerator } from './record';

// What the player of each kind shows. Nothing as long as the content, or what opens it, is missing.

export const filesOfStepsGenerator =
  <Kind extends MediaKind>(kind: Kind) =>
  (state: RootState) =>
    getScreenState(state, kind, 'step');

/**
 * Empty text counts as no content, unlike in the iframe and upload selectors below, which return
 * an object even if their field is empty.
 */
export const textStepGenerator = () =>
  createSelector(stepContentGenerator(), (content) =>
    content?.stepType === StepType.Text && content.content ? { text: content.content } : undefined,
  );

export const iframeStepGenerator = () =>
  createSelector(stepContentGenerator(), (content) =>
    content?.stepType === StepType.Iframe ? { url: content.url } : undefined,
  );

export const fileUploadStepGenerator = () =>
  createSelector(stepContentGenerator(), (content) =>
    content?.stepType === StepType.FileUpload ? { description: content.description } : undefined,
  );

/** The player chooses between the page that shows the document and its copy on the device. */
export const documentStepGenerator = () =>
  createSelector(
    stepContentGenerator(),
    accessTokenSelector,
    frontUrlSelector,
    (state: RootState) => state.documents,
    filesOfStepsGenerator('documents'),
    (content, token, frontUrl, storedDocuments, files) => {
      if (content?.stepType !== StepType.Document || !token) return undefined;
      const { id, type, boxid, tempLink, extension, allowdownload, url } = content;

      const findCopy = () => {
        // Only an uploaded file can have a copy. A `boxid` decides first: `tempLink` is not
        // consulted then, even if the stored documents yield nothing. Without a `boxid`, the
        // temporary link is the key into the files of the step screen.
        if (type !== UploadType.Upload) return undefined;
        if (boxid) return documentForStepFormatter(storedDocuments, boxid);
        if (!tempLink) return undefined;
        return { type: getDocumentType(extension, tempLink), file: fileUriByScreenFormatter(files, tempLink, id) };
      };
      const box = findCopy();
      return {
        documentType: type,
        url: buildDocumentUrl(frontUrl, id, token),
        canDownload: Boolean(allowdownload),
        boxid,
        embedUrl: url || '',
        ...(box && { box }),
      };
    },
  );

/** The address carries the session's token, so only the hosts of platform and company may have it, and those below them. */
function isOwnHost(address: string, frontUrl: string, domain: string): boolean {
  // `new URL` throws on what it cannot parse, and the exception would reach whoever reads the
  // selector.
  if (!URL.canParse(address)) return false;
  const { protocol, host } = new URL(address);
  const own = URL.canParse(frontUrl) ? [domain, new URL(frontUrl).host] : [domain];
  // The dot keeps the match on whole labels: for `example.org`, `a.example.org` passes and
  // `myexample.org` does not. `host` includes a port other than the protocol's default, so such a
  // port has to be part of the name compared with.
  return /^https?:$/.test(protocol) && own.some((name) => host === name || host.endsWith(`.${name}`));
}

export const scormStepGenerator = () =>
  createSelector(
    stepContentGenerator(),
    accessTokenSelector,
    frontUrlSelector,
    currentEnvSelector,
    (content, token, frontUrl, { FRONT_DOMAIN }) => {
      if (content?.stepType !== StepType.Scorm || !token) return undefined;
      const { base_url, idtraining: trainingId, idstep: stepId } = content;
      // The ids are compared with undefined because 0 would otherwise count as missing.
      const isComplete = base_url && trainingId !== undefined && stepId !== undefined;
      const isSafe = isComplete && isOwnHost(base_url, frontUrl, FRONT_DOMAIN);
      // A refused or incomplete address gives `url: undefined` while the ids are still passed on,
      // so a caller has to check `url` and not just the result.
      return { url: isSafe ? buildScormUrl(base_url, trainingId, stepId, token) : undefined, trainingId, stepId };
    },
  );

export const ltiStepGenerator = () =>
  createSelector(stepContentGenerator(), (content) => {
    // Both kinds are launched with the same fields, so one selector serves them.
    if (content?.stepType !== StepType.H5p && content?.stepType !== StepType.LtiProvider) return undefined;
    const { launch_url: launchUrl, launch_data: launchData, signature, ltiType } = content;
    return { launchUrl, launchData, signature, ltiType };
  });

export const ltiExternalToolStepGenerator = () =>
  createSelector(stepContentGenerator(), frontUrlSelector, jwtTokenSelector, (content, frontUrl, token) => {
    if (content?.stepType !== StepType.LtiExternalTool) return undefined;
    return {
      url: `${frontUrl}/api-mobile/lti/resource-link-request/${content.idstep}?bearer=${token}`,
      externalToolName: content.externalToolName,
      externalToolId: content.setting_lti_external_tool_id,
      externalToolImageUrl: content.externalToolImg,
      launchType: content.launchContainer,
      stepType: content.stepType,
    };
  });
