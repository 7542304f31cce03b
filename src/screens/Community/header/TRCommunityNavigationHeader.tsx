import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TRFloatingBadge } from '@/components/status/TRFloatingBadge/TRFloatingBadge';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { FLAGS } from '@/modules/community/constants';
import { totalUnreadMessagesCountSelector } from '@/modules/community/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TOUR_ZONES } from '../tour';

interface TRCommunityNavigationHeaderProps {
  title?: string;
  /** Takes the place of the menu's button. */
  displayArrowBack?: boolean;
  handleGoBackAction?: () => void;
  /** Marks the title with a dot. */
  isOnline?: boolean;
  /** The tour that begins at the menu's button. */
  tourKey?: string;
  onOpenBottomSheetHeaderActions?: () => void;
}

interface HeaderButtonProps {
  icon: IconName;
  size: number;
  label: string;
  onPress: () => void;
  testID: string;
}

/** Whoever left now would lose the files that are going up. */
function HeaderButton({ icon, size, label, onPress, testID }: HeaderButtonProps) {
  const isUploading = useLocalFlag(FLAGS.COMMUNITY_FILE_UPLOAD_LOADING);
  const { light, medium } = defaultColors.grey;
  return (
    <TRTouchableOpacity role="button" aria-label={label} disabled={isUploading} onPress={onPress} testID={testID}>
      <TRIcon name={icon} size={size} color={isUploading ? light : medium} />
    </TRTouchableOpacity>
  );
}

const isTablet = device.isTablet();

/** The menu lies behind it, with all that is still to be read. */
const MenuButton = ({ tourKey }: { tourKey?: string }) => (
  <TRTourGuideZone
    active={tourKey !== undefined}
    tourKey={tourKey}
    zone={TOUR_ZONES.BUTTON}
    shape="circle"
    maskMarginLeft={isTablet ? 12 : 7}
    maskOffset={isTablet ? 0 : 5}
    tooltipBottomOffset={isTablet ? 10 : 20}
    title={t('tour.community.access_boards.title')}
    description={t('tour.community.access_boards.description')}
    style={styles.start}
  >
    <HeaderButton
      icon="fa-solid fa-bars"
      size={isTablet ? 22 : 18}
      label={t('tour.community.access_boards.title')}
      onPress={NavigationService.toggleDrawer}
      testID="community-menu-button"
    />
    <TRFloatingBadge number={useSelector(totalUnreadMessagesCountSelector)} position="bottomRight" />
  </TRTourGuideZone>
);

/** The top of the pages beside the community's menu. */
export const TRCommunityNavigationHeader = ({
  title,
  displayArrowBack = false,
  handleGoBackAction = doNothing,
  isOnline = false,
  tourKey,
  onOpenBottomSheetHeaderActions,
}: TRCommunityNavigationHeaderProps) => (
  <TRHeader
    title={title}
    isOnline={isOnline}
    headerLeft={
      displayArrowBack ? (
        <View style={styles.start}>
          <HeaderButton
            icon={isRTLMode() ? 'fa-solid fa-chevron-right' : 'fa-solid fa-chevron-left'}
            size={Metrics.GRIDx4}
            label={t('back')}
            onPress={handleGoBackAction}
            testID="community-back-button"
          />
        </View>
      ) : (
        <MenuButton tourKey={tourKey} />
      )
    }
    headerRight={
      onOpenBottomSheetHeaderActions && (
        <View style={styles.end}>
          <HeaderButton
            icon="fa-solid fa-ellipsis-vertical"
            size={20}
            label={t('actions')}
            onPress={onOpenBottomSheetHeaderActions}
            testID="community-actions-button"
          />
        </View>
      )
    }
  />
);

const styles = StyleSheet.create({ start: { marginStart: Metrics.GRIDx4 }, end: { marginEnd: Metrics.GRIDx4 } });
