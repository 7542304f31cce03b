import { device } from '@/platform/device';

const UNIT = device.isTablet() ? 6 : 4;

/** A finer grid than that of `Metrics`, for the filters and the resource library. Fixed at first use. */
export const GridMetrics = {
  GRIDx1: UNIT,
  GRIDx2: 2 * UNIT,
  GRIDx3: 3 * UNIT,
  GRIDx4: 4 * UNIT,
  GRIDx5: 5 * UNIT,
  GRIDx6: 6 * UNIT,
  GRIDx7: 7 * UNIT,
  GRIDx8: 8 * UNIT,
  GRIDx9: 9 * UNIT,
  GRIDx10: 10 * UNIT,
  PAGE_PADDING: 4 * UNIT,
};
