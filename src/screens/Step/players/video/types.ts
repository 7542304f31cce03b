import type { SubtitleTrack } from '@/modules/media/types';
import type { StepPlayerProps } from '../../types';

/** What the screen of a step tells the player. */
type ScreenProps = Pick<
  StepPlayerProps,
  | 'status'
  | 'isFullscreen'
  | 'stepHasDescription'
  | 'hasDescription'
  | 'isForwardingVideosRestricted'
  | 'isMinTimePaused'
  | 'isTimeElapsed'
  | 'hasTimeToSpend'
  | 'onFullScreen'
  | 'onShouldPauseMinTimeSpent'
>;

export interface FilmContent {
  /** "embed" for a page of another site. */
  type?: string;
  url?: string | null;
  /** Path of a copy in the app's own folder, which goes before the address. */
  systemUri?: string;
  tracks?: SubtitleTrack[];
}

export interface TRStepVideoStepProps extends Partial<ScreenProps> {
  content?: FilmContent;
  /** Reports that the step is done. */
  validateStep?: (hasTimeToSpend?: boolean) => void;
  sendStepData?: (name: string, value: string) => void;
  isVideoAutoPlayEnabled?: boolean;
  /** The step counts as done only at the end of its film. */
  isVideoOnlyValidatedWhenCompleted?: boolean;
  /** The library keeps no positions. */
  fromResources?: boolean;
  saveVideoProgress?: boolean;
  /** In milliseconds: where the learner goes on. */
  savedPosition?: number;
  /** Keeps where the learner has stopped; -1 forgets it. */
  storePosition?: (position: number) => void;
}
