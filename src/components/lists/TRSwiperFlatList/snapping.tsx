import type { GetSnapping } from './types';

export const getSnapping: GetSnapping = ({ interval }) => ({
  snapToInterval: interval,
  disableIntervalMomentum: true,
  decelerationRate: 'fast',
  disableScrollViewPanResponder: true,
});
