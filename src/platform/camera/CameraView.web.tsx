import { type CSSProperties, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getErrorMessage } from '@/utils/errors';
import { readCodes } from './readCodes';
import type { CameraView as Contract } from './types';

const FACING_MODES = { front: 'user', back: 'environment' };

async function open(video: HTMLVideoElement, facingMode: string, signal: AbortSignal): Promise<void> {
  const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode } });
  // Otherwise the camera's light stays on.
  const close = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  if (signal.aborted) return close();
  signal.addEventListener('abort', close);
  video.srcObject = stream;
}

export const CameraView: Contract = ({ facing, onCode, style, testID }) => {
  const element = useRef<HTMLVideoElement>(null);
  const tell = useEffectEvent((text: string) => onCode(text));

  useEffect(() => {
    const video = element.current;
    const closing = new AbortController();
    if (video) {
      Promise.all([
        open(video, FACING_MODES[facing], closing.signal),
        readCodes(video, (text) => tell(text), closing.signal),
      ]).catch((error) => {
        closing.abort();
        console.warn('The camera cannot be used:', getErrorMessage(error));
      });
    }
    return () => closing.abort();
  }, [facing]);

  return (
    <View style={[styles.frame, style]}>
      <video ref={element} autoPlay data-testid={testID} muted playsInline style={FILLING} />
    </View>
  );
};

const FILLING: CSSProperties = { width: '100%', height: '100%', objectFit: 'cover' };

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
