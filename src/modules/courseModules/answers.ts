import type { NavElement } from '@/modules/steps/types';

type Text = string | null;

interface NavElementAnswer extends Pick<NavElement, 'type' | 'elemId'> {
  elemName?: Text;
  elemType?: Text;
  /** Of a classroom module, which has no other name. */
  moduleTitle?: Text;
}

/** What the platform tells of the elements next to a step or a classroom module. */
export interface NavAnswer {
  prev?: NavElementAnswer | null;
  next?: NavElementAnswer | null;
}

/** A classroom module, as it is told with its sessions. */
export interface SessionsModuleAnswer {
  moduleId: number;
  moduleTitle: string;
  modulePhysicalType: string;
  trainingId: number;
}
