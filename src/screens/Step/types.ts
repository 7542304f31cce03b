import type { ComponentType } from 'react';
import type { DocumentContent, StepStatus, StepType } from '@/modules/steps/types';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';

/** Leads away from the step. */
export type Navigate = () => void;

/** A player's last work: it calls `navigate` once that is done. */
export type NavigationForwardAction = (navigate: Navigate) => void;

/** What a document can be downloaded by: its id in the store, or the address of its file. */
export type DownloadableBox = DocumentContent['boxid'];

/** What the screen gives every player, and what it wants to hear of. */
export interface StepPlayerProps {
  stepTitle: string;
  trainingId: number;
  stepId: number;
  type: StepType;
  screenOrientation: Orientation;
  isFullscreen: boolean;
  /** There is a description above the player. */
  stepHasDescription: boolean;
  /** The same, also while a film fills the screen. */
  hasDescription: boolean;
  /** Nobody may jump ahead in a film. */
  isForwardingVideosRestricted: boolean;
  isDone: boolean;
  status?: StepStatus;
  /** A window covers the step, and the time stands still. */
  isMinTimePaused: boolean;
  /** The learner has spent the time that the step asks for. */
  isTimeElapsed: boolean;
  hasTimeToSpend: boolean;

  showDownloadButton: (box: DownloadableBox) => void;
  onFullScreen: (isEntering: boolean) => void;
  /** Without an action nothing holds the learner back. */
  setNavigationForwardAction: (action?: NavigationForwardAction) => void;
  /** Stops or starts the time, as the learner stops or goes on. */
  onShouldPauseMinTimeSpent: (isPaused: boolean) => void;
}

export type StepPlayer = ComponentType<StepPlayerProps>;

/** The route's parameters, made ready: ids are numbers, and the kind is one that the app knows. */
export interface StepParams {
  trainingId: number;
  stepId: number;
  title: string;
  stepType?: StepType;
  /** Opened from the downloads: mostly its neighbours are those on the device. */
  displayOnlyDownloadedContent?: boolean;
}
