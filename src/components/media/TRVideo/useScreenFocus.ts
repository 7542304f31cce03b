import { NavigationContext } from '@react-navigation/native';
import { type RefObject, useContext, useEffect } from 'react';
import type { VideoHandle } from '@/platform/video/types';

/** Pauses a film when another page covers its own. The result tells whether it may play. */
export function useScreenFocus(video: RefObject<VideoHandle | null>): () => boolean {
  // Sheets and dialogs stand outside of the navigator, and are always in focus.
  const navigation = useContext(NavigationContext);
  useEffect(() => navigation?.addListener('blur', () => video.current?.pause()), [navigation, video]);
  return () => navigation?.isFocused() ?? true;
}
