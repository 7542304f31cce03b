import type { ComponentType } from 'react';
import type { ResourceType } from '@/modules/resources/types';
import type { DocumentContent } from '@/modules/steps/types';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';
import { TRStepDocumentStep } from '@/screens/Step/players/document/TRStepDocumentStep';
import { TRStepIFrameStep } from '@/screens/Step/players/page/TRStepIFrameStep';
import { TRStepReadStep } from '@/screens/Step/players/TRStepReadStep';
import { TRStepVideoStep } from '@/screens/Step/players/video/TRStepVideoStep';

/** Of any kind of resource. */
export interface PlayedContent {
  text?: string | null;
  content?: string | null;
  url?: string;
  type?: string;
  documentType?: string;
  boxid?: DocumentContent['boxid'];
  systemUri?: string;
  allowdownload?: 0 | 1;
}

interface PlayerProps {
  title: string;
  content?: PlayedContent;
  isConnected: boolean;
  screenOrientation: Orientation;
  isFullscreen: boolean;
  onFullScreen: (isEntering: boolean) => void;
  canComment: false;
  fromResources: true;
}

/** The players of steps, by the kind of the resource. */
export const PLAYERS: Partial<Record<ResourceType, ComponentType<PlayerProps>>> = {
  text: TRStepReadStep,
  iframe: TRStepIFrameStep,
  document: TRStepDocumentStep,
  video: TRStepVideoStep,
};
