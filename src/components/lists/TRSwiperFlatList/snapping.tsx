import { doNothing } from '@/utils/doNothing';
import type { BeginSwipe, GetSnapping, LeaveSwipe } from './types';

export const getSnapping: GetSnapping = ({ interval }) => ({
  snapToInterval: interval,
  disableIntervalMomentum: true,
  decelerationRate: 'fast',
  disableScrollViewPanResponder: true,
});

export const beginSwipe: BeginSwipe = doNothing;
export const leaveSwipe: LeaveSwipe = doNothing;
