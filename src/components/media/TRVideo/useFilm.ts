import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { usePlayInSight } from '@/components/hooks/usePlayInSight';
import { t } from '@/i18n/i18n';
import { generateThumbnail, prepareSound } from '@/platform/video';
import type { PlaybackStatus, VideoHandle } from '@/platform/video/types';
import { EVENTS } from '@/services/EventBus';
import { timeToHoursMinsSecsStr } from '@/utils/durations';
import { getErrorMessage } from '@/utils/errors';

/** In milliseconds. A film that plays never gets on so far from one status to the next. */
const LARGEST_STEP = 1000;

export interface FilmOptions {
  uri: string;
  /** The address is a stream's, though its ending may not tell. */
  isHls?: boolean;
  /** Otherwise a still picture shows, and the first press on the play button loads the film and plays it. */
  shouldLoadOnMount?: boolean;
  shouldPlay?: boolean;
  isLooping?: boolean;
  /** Leaves the sound of other apps alone. */
  isMuted?: boolean;
  /** At its end the film goes back to its start and waits there. */
  resetOnFinish?: boolean;
  /** Shows the play button again after such an end. */
  fromFullScreen?: boolean;
  /** What has not been played yet cannot be reached. */
  isForwardingVideosRestricted?: boolean;
  /** In milliseconds. */
  startPosition?: number;
  customOnPlaybackStatusUpdate?: (status: PlaybackStatus) => void;
  /** Receives the film's handle. */
  innerRef?: RefObject<VideoHandle | null>;
}

type Phase = 'waiting' | 'loading' | 'loaded';

/** What a film does: with its screen, with the events of the app, and with the rules of its owner. */
export function useFilm({
  uri,
  isHls = false,
  shouldLoadOnMount = true,
  shouldPlay = false,
  isLooping = false,
  isMuted = false,
  resetOnFinish = false,
  fromFullScreen = false,
  isForwardingVideosRestricted = false,
  startPosition = 0,
  customOnPlaybackStatusUpdate,
  innerRef,
}: FilmOptions) {
  const ownRef = useRef<VideoHandle>(null);
  const video = innerRef ?? ownRef;
  /** The last one that the film was allowed to reach. */
  const position = useRef<number>(undefined);
  const [phase, setPhase] = useState<Phase>(shouldLoadOnMount ? 'loading' : 'waiting');
  const [errorText, setErrorText] = useState<string>();
  const [duration, setDuration] = useState('');
  const [picture, setPicture] = useState<string | null>();

  const { isInSight, notePlaying } = usePlayInSight(video);

  async function load() {
    setPhase('loading');
    // Without it the film plays all the same.
    if (!isMuted) await prepareSound().catch(() => undefined);
    if (startPosition > 0) position.current = startPosition;
    const status = await video.current?.load(
      { uri, extension: isHls ? 'm3u8' : undefined },
      { isMuted, isLooping, position: startPosition },
    );
    if (status?.duration) setDuration(timeToHoursMinsSecsStr(status.duration / 1000, false));

    const shouldStart = shouldPlay || !shouldLoadOnMount;
    const isDone = status && (!shouldStart || (isInSight() && (await video.current?.play())));
    setPhase(isDone ? 'loaded' : 'waiting');
  }

  const open = useEffectEvent(() => {
    if (shouldLoadOnMount) void load();
    else generateThumbnail(uri).then(setPicture);
  });
  const hasFailed = errorText !== undefined;
  useEffect(() => {
    if (!hasFailed) open();
  }, [hasFailed]);
  // What failed in a tunnel is loaded again behind it.
  useNetworkReturn(() => setErrorText(undefined));

  useAppEvent(EVENTS.STOP_VIDEO, () => {
    try {
      video.current?.stop();
    } catch (error) {
      console.warn('Error stopping video', getErrorMessage(error));
    }
  });

  function onStatus(status: PlaybackStatus) {
    const allowed = position.current;
    const isForbidden =
      isForwardingVideosRestricted && allowed !== undefined && status.position - allowed > LARGEST_STEP;
    if (isForbidden) video.current?.seek(allowed);
    else position.current = status.position;
    notePlaying(status.isPlaying);

    // Whoever jumps to the end has not seen the film.
    const didJustFinish = status.didJustFinish && !isForbidden;
    customOnPlaybackStatusUpdate?.({ ...status, didJustFinish });
    if (!didJustFinish || !resetOnFinish) return;
    video.current?.stop();
    if (fromFullScreen) setPhase('waiting');
  }

  return {
    video,
    phase,
    /** Absent as long as nothing has failed. */
    errorText,
    /** In minutes and seconds; empty while it is unknown. */
    duration,
    /** The still picture's address, where one could be made. */
    picture,
    load,
    onStatus,
    onError: (message?: string) => setErrorText(message || t('something_went_wrong')),
  };
}
