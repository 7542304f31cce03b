import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { t } from '@/i18n/i18n';
import { SvgEmptyImage } from '@/illustrations/SvgEmptyImage';
import { useCustomization } from '@/modules/customization/selectors';
import { loadSections } from '@/modules/dashboard/actions';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { FirstState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

const isTablet = device.isTablet();

const openCatalogue = () => NavigationService.navigate('CatalogStack');

const areCoursesKnownSelector = (state: FirstState): boolean => Boolean(state.dashboard.trainings.lastFetchDate);

/** In place of the sections where there are none. */
export function EmptyPage() {
  const dispatch = useDispatch();
  const areCoursesKnown = useSelector(areCoursesKnownSelector);
  return areCoursesKnown ? <NothingToDo /> : <LoadFailure onRetry={() => dispatch(loadSections())} />;
}

/** For whoever has nothing to go on with. */
function NothingToDo() {
  const isLandscape = useIsLandscape();
  const { catalogActivated } = useCustomization();
  return (
    <View style={styles.page} testID="home-screen-home-list-empty-page">
      {(isTablet || !isLandscape) && (
        <View style={styles.picture}>
          <SvgEmptyImage />
        </View>
      )}
      <TRStyledText align="center" color={defaultColors.grey.medium}>
        {t('dashboard.placeholder_empty')}
      </TRStyledText>
      {catalogActivated && (
        <TRButton
          text={t('dashboard.access_catalog_button')}
          onPress={openCatalogue}
          testID="home-screen-home-list-empty-page-catalog-button"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.VERTICAL_PADDING,
    padding: Spacing.PADDING,
  },
  picture: { width: isTablet ? 375 : 250, height: isTablet ? 270 : 144, flexShrink: 1 },
});
