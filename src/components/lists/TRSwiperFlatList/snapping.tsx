import { doNothing } from '@/utils/doNothing';
import type { BeginSwipe, GetSnapping, LeaveSwipe } from './types';

export const getSnapping: GetSnapping = ({ interval, isHeld }) => ({
  snapToInterval: interval,
  disableIntervalMomentum: true,
  decelerationRate: 'fast',
  disableScrollViewPanResponder: true,
  ...(isHeld && { scrollEnabled: false }),
});

export const beginSwipe: BeginSwipe = doNothing;
export const leaveSwipe: LeaveSwipe = doNothing;
