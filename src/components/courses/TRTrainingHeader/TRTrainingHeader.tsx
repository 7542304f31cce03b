import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRFab } from '@/components/buttons/TRFab/TRFab';
import { TRItemHeading } from '@/components/cards/TRItemHeading/TRItemHeading';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { PictureSource } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';

interface TRTrainingHeaderProps {
  /** Until it is there, the way back stands alone. */
  trainingData?: {
    title: string;
    subtitle: string;
    /** May tell the side of the picture's square. */
    image?: PictureSource & { imageSize?: number };
    isFinished: boolean;
    /** There is a step or a classroom module to go on with. */
    hasUnfinishedItem?: boolean;
  };
  isConnected?: boolean;
  goToNextStep?: () => void;
  /** Makes the continue button a zone of a product tour. */
  headerTourGuideProps?: TRTourGuideZoneProps;
  testID?: string;
}

const isTablet = device.isTablet();
const BUTTON_SIZE = isTablet ? 56 : 40;

/** The top of a course or a path: what it is, the way back, and the way on. */
export const TRTrainingHeader = memo(function TRTrainingHeader({
  trainingData,
  isConnected = false,
  goToNextStep,
  headerTourGuideProps,
  testID,
}: TRTrainingHeaderProps) {
  const side = useIsLandscape() ? DeviceInsets.getHorizontalSpace() : 0;
  usePageTitle(trainingData?.title);

  const canGoOn = trainingData?.hasUnfinishedItem && !trainingData.isFinished;
  const continueButton = goToNextStep && isConnected && canGoOn && (
    <TRFab
      removeShadow
      size={BUTTON_SIZE}
      iconName="fa-solid fa-play"
      iconSize={isTablet ? 20 : 12}
      iconStyle={isRTLMode() && styles.mirrored}
      accessibilityLabel={t('accessibility.training.continue')}
      onPress={goToNextStep}
      testID="training-header-fab"
    />
  );

  return (
    <View style={[styles.row, { paddingStart: side, paddingEnd: side + Metrics.GRIDx2 }]}>
      <TRBackButton />
      {trainingData && (
        <TRItemHeading
          imageSource={trainingData.image}
          title={trainingData.title}
          titleNumberOfLines={0}
          subtitle={trainingData.subtitle}
          containerStyle={styles.heading}
          testID={testID}
        />
      )}
      {continueButton && headerTourGuideProps ? (
        <TRTourGuideZone {...headerTourGuideProps}>{continueButton}</TRTourGuideZone>
      ) : (
        continueButton
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    // As high without the button, which comes and goes with the network.
    minHeight: BUTTON_SIZE + 6 * Metrics.GRIDx1,
    paddingVertical: Metrics.GRIDx1,
    backgroundColor: defaultColors.foundations.white,
  },
  heading: { flex: 1, alignItems: 'center', marginHorizontal: Metrics.GRIDx3 },
  mirrored: { transform: [{ scaleX: -1 }] },
});
