/*
 * Chooses the address that the player gets for videos, webcasts and screencasts. With a connection
 * it is the remote one; without, an address is looked up among the files stored for the step
 * screen. Embedded videos are the exception and ignore the connection. As the connection is an
 * input of the selectors, losing or regaining it changes the result while the step is open.
 */
import { createSelector } from '@reduxjs/toolkit';
import { buildValues } from '@/config/buildValues';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { fileUriByScreenFormatter, subtitleFileUriByScreenFormatter } from '@/modules/media/formatters';
import type { ScreenFiles } from '@/modules/media/types';
import { EmbedVideoHelper } from '@/utils/EmbedVideoHelper';
import { buildWebcastUrl, withPlatformScheme } from '../addresses';
import { StepType, UploadType } from '../constants';
import type { VideoContent } from '../types';
import { filesOfStepsGenerator } from './contents';
import { stepContentGenerator } from './record';

/** Editions that show the film for good networks in place of the stream. */
const EDITIONS_WITHOUT_STREAMS = ['quillane', 'sordevain', 'lumen-crafts'];

function findRemoteFilm({ hdLink, hlsLink, url }: VideoContent) {
  const prefersFile = EDITIONS_WITHOUT_STREAMS.includes(WhiteLabelConfig.app.subdomain);
  // The file wins only if the edition prefers it and `hdLink` is set; otherwise the stream comes
  // first. With both links present, a listed edition gets `hdLink` and another gets `hlsLink`;
  // with neither, both end at `url`.
  return (prefersFile && hdLink) || hlsLink || hdLink || url;
}

/** What was downloaded is the smallest of the files, if there are several. */
function findStoredFilm({ sdLink, url }: VideoContent, files: ScreenFiles | undefined) {
  const address = sdLink || url;
  // Without an address, that empty value is itself the result and nothing is looked up.
  return address && fileUriByScreenFormatter(files, address);
}

export const videoStepGenerator = () =>
  createSelector(
    stepContentGenerator(),
    isConnectedSelector,
    filesOfStepsGenerator('videos'),
    filesOfStepsGenerator('subtitles'),
    (content, isConnected, videos, subtitles) => {
      if (content?.stepType !== StepType.Video) return undefined;
      const common = { isHls: false, tracks: content.tracks ?? [] };
      if (content.type !== UploadType.Upload) {
        return { ...common, type: 'embed', url: EmbedVideoHelper.formatVideoUrl(content.url, buildValues.embedKey) };
      }
      if (isConnected) return { ...common, type: 'regular', url: findRemoteFilm(content) };

      const storedTracks = subtitleFileUriByScreenFormatter(subtitles?.[content.id]);
      // Subtitles on the device win. If none was stored, the remote tracks stay in place, so
      // `tracks` is an array either way.
      const tracks = storedTracks.length > 0 ? storedTracks : common.tracks;
      return { ...common, type: 'regular', url: findStoredFilm(content, videos), tracks };
    },
  );

export const webcastStepGenerator = () =>
  createSelector(
    stepContentGenerator(),
    currentEnvSelector,
    isConnectedSelector,
    filesOfStepsGenerator('videos'),
    (content, environment, isConnected, videos) => {
      if (content?.stepType !== StepType.Webcast) return undefined;
      const address = buildWebcastUrl(environment, content.webcastId);
      const url = isConnected ? withPlatformScheme(address) : fileUriByScreenFormatter(videos, address);
      // The kind is read off the end of the chosen address: `talk.mp3` gives audio, while
      // `talk.mp3?x=1` gives video.
      return { mediaType: url.endsWith('.mp3') ? 'audio' : 'video', type: 'regular', url };
    },
  );

export const screencastOmaticStepGenerator = () =>
  createSelector(
    stepContentGenerator(),
    isConnectedSelector,
    filesOfStepsGenerator('videos'),
    (content, isConnected, videos) => {
      if (content?.stepType !== StepType.ScreencastOmatic) return undefined;
      const { url } = content;
      // A missing address is passed through as it is, even offline, instead of being looked up.
      return { type: 'regular', url: isConnected || !url ? url : fileUriByScreenFormatter(videos, url) };
    },
  );
