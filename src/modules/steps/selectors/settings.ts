import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { RootState } from '@/store/current';

/** What the company has decided for all its courses. */
const switchGenerator = (key: string) => {
  const selector = settingGenerator('mytrainings', key);
  return (state: RootState): boolean => Boolean(selector(state));
};

/** Whether nobody may jump ahead in a film. */
export const isForwardingVideosRestrictedSelector = switchGenerator('forward');

/** Whether a film counts as done only at its end. */
export const isVideoOnlyValidatedWhenCompletedSelector = switchGenerator('validated');

export const isVideoAutoPlayEnabledSelector = switchGenerator('videoautoplay');

/** Whether the minutes that steps ask for are in force. */
export const isMinTimeSettingEnabledSelector = switchGenerator('enable_min_time');
