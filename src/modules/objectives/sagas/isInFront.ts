import { NavigationService } from '@/utils/navigation/NavigationService';

/** Whether the learner still looks at the goals. An answer may come when an exam is open instead. */
export const isInFront = (): boolean => NavigationService.getCurrentScreen() === 'Objectives';
