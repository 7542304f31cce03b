import type { ReactNode } from 'react';

type Badge = () => ReactNode;

/** A try on the line. */
export interface ChartPoint {
  /** In percent. */
  value: number;
  /** The line passes without a dot. */
  hideDataPoint?: boolean;
  /** Draws the badge of the best score, so many points to the right and above the dot. */
  dataPointLabelComponent?: Badge;
  dataPointLabelShiftX?: number;
  dataPointLabelShiftY?: number;
  highestValue?: true;
}

/** Only the latest of the best scores and the last try have a dot. */
export function getChartDataFormatted(scores: readonly number[] | undefined, badge: Badge): ChartPoint[] {
  if (!scores?.length) return [];
  const best = scores.lastIndexOf(Math.max(...scores));
  return scores.map((value, index) => {
    if (index === best) {
      return {
        value,
        hideDataPoint: false,
        dataPointLabelComponent: badge,
        dataPointLabelShiftY: -30,
        dataPointLabelShiftX: 7,
        highestValue: true,
      };
    }
    // A last try as good as the best one would be that itself.
    return index === scores.length - 1 ? { value } : { value, hideDataPoint: true };
  });
}
