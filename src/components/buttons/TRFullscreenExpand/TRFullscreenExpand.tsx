import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { doNothing } from '@/utils/doNothing';

/** Lets what is shown fill the screen. */
export const TRFullscreenExpand = ({ onFullscreenEnter = doNothing }: { onFullscreenEnter?: () => void }) => (
  <TRTouchableOpacity
    role="button"
    aria-label={t('accessibility.general.fullscreen')}
    onPress={onFullscreenEnter}
    testID="fullscreen-expand"
  >
    <TRIcon name="fa-solid fa-expand" size={18} color={defaultColors.grey.medium} />
  </TRTouchableOpacity>
);
