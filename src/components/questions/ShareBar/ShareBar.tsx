import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { defaultColors } from '@/theme/colors';

/** How many of all have answered so. */
export const ShareBar = ({ percent }: { percent: number }) => (
  <TRProgressBar
    progress={percent}
    backgroundColor={defaultColors.default.blue.secondary900Transparent}
    height={5}
    rounded
  />
);
