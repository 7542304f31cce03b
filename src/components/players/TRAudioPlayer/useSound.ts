import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { usePlayInSight } from '@/components/hooks/usePlayInSight';
import { openSound } from '@/platform/audio';
import type { Sound, SoundStatus } from '@/platform/audio/types';
import { doNothing } from '@/utils/doNothing';

export interface SoundOptions {
  /** Address of the sound. Another one counts only for a new player: owners who change it give a key. */
  src: string;
  onPlay?: () => void;
  onPause?: () => void;
  /** The volume has been turned down to nothing. */
  onMute?: () => void;
  /** The sound was heard to its end. It waits at its start again. */
  onComplete?: () => void;
}

/** In percent, as all volumes here. */
export const FULL_VOLUME = 100;

/** Milliseconds. A sound that is played at its very end begins anew, and nobody hears that it has ended. */
const SHORTEST_REST = 100;

/** Plays a sound, and tells its owner of what the listener does. One that broke off goes on once the network is back. */
export function useSound({
  src,
  onPlay = doNothing,
  onPause = doNothing,
  onMute = doNothing,
  onComplete = doNothing,
}: SoundOptions) {
  const [uri] = useState(() => src.replace(/\s/g, '%20'));
  const sound = useRef<Sound>(null);
  const [status, setStatus] = useState<SoundStatus>();
  const [hasFailed, setFailed] = useState(false);
  const [volume, setVolume] = useState(FULL_VOLUME);
  /** Whether the sound goes on after the slide. */
  const isInterrupted = useRef(false);
  /** How the sound stood when it broke off. */
  const broken = useRef<SoundStatus>(undefined);
  const { notePlaying } = usePlayInSight(sound);

  const stop = () => {
    sound.current?.pause();
    sound.current?.seek(0);
  };
  const goOn = ({ position, isPlaying }: SoundStatus) => {
    broken.current = undefined;
    sound.current?.setVolume(volume / FULL_VOLUME);
    sound.current?.seek(position);
    if (isPlaying) sound.current?.play();
  };
  const follow = useEffectEvent((told: SoundStatus) => {
    if (broken.current) return goOn(broken.current);
    setStatus(told);
    notePlaying(told.isPlaying);
    if (!told.didJustFinish) return;
    stop();
    onComplete();
  });
  const fail = useEffectEvent(() => {
    broken.current = status;
    setFailed(true);
  });
  useEffect(() => {
    if (hasFailed) return;
    const opened = openSound(uri, { onStatus: (told) => follow(told), onError: () => fail() });
    sound.current = opened;
    return opened.close;
  }, [uri, hasFailed]);
  useNetworkReturn(() => setFailed(false));

  return {
    /** Absent until the sound is loaded. */
    status,
    hasFailed,
    volume,
    turn: () => {
      if (status?.isPlaying) {
        onPause();
        sound.current?.pause();
      } else {
        onPlay();
        sound.current?.play();
      }
    },
    stop,
    startSlide: () => {
      isInterrupted.current = status?.isPlaying ?? false;
      sound.current?.pause();
    },
    seek: (wanted: number) => {
      const position = Math.min(wanted, (status?.duration ?? 0) - SHORTEST_REST);
      // The next status may take a moment.
      setStatus((known) => known && { ...known, position });
      sound.current?.seek(position);
      if (isInterrupted.current) sound.current?.play();
      isInterrupted.current = false;
    },
    changeVolume: (wanted: number) => {
      if (wanted === 0 && volume > 0) onMute();
      setVolume(wanted);
      sound.current?.setVolume(wanted / FULL_VOLUME);
    },
  };
}
