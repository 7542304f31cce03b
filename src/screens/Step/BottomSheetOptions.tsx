import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBottomSheet } from '@/components/overlays/TRBottomSheet/TRBottomSheet';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { downloadOriginalDocument } from '@/modules/documents/actions';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { LinkingService } from '@/services/linking/LinkingService';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { DownloadableBox, Navigate } from './types';

interface BottomSheetOptionsProps {
  bottomSheetRef: Ref<Pick<SheetHandle, 'show'>>;
  title: string;
  trainingId: number;
  stepId: number;
  /** What the player has offered to download, if anything. */
  download?: { box: DownloadableBox };
  isDocumentDownloading: boolean;
  /** Where the content is in a browser. */
  externalAccessUrl?: string | null;
  /** Leads out of the step, as its other ways do. */
  leave: (navigate: Navigate) => void;
}

/** Milliseconds in which the sheet goes before its screen does. */
const CLOSING_TIME = 100;
/** Opens the course on its steps. */
const ON_STEPS = { trainingProgress: 1 };

/** What else can be done with a step. */
export function BottomSheetOptions({
  bottomSheetRef,
  title,
  trainingId,
  stepId,
  download,
  isDocumentDownloading,
  externalAccessUrl,
  leave,
}: BottomSheetOptionsProps) {
  const dispatch = useDispatch();
  const sheet = useRef<SheetHandle>(null);
  const { value: canOpenOutside } = useFeatureFlag(Slugs.TrainingOptionAllowOpenStepInExternalBrowser);
  useImperativeHandle(bottomSheetRef, () => ({ show: () => sheet.current?.show() }), []);
  useEffect(() => {
    if (isDocumentDownloading) return () => sheet.current?.hide();
  }, [isDocumentDownloading]);

  const openTraining = () => {
    sheet.current?.hide();
    const navigate = () => NavigationService.popTo('Training', { trainingId, ...ON_STEPS });
    setTimeout(() => leave(navigate), CLOSING_TIME);
  };
  return (
    <TRBottomSheet
      ref={sheet}
      inFront
      enableBackDropClose={!isDocumentDownloading}
      enableOverDrag={!isDocumentDownloading}
      enablePanDownToClose={!isDocumentDownloading}
    >
      <View style={styles.title}>
        <TRStyledText type="sBold" role="heading">
          {toCapitals(title)}
        </TRStyledText>
      </View>
      <SettingOption
        icon="fa-solid fa-book"
        title={t('see_training_details')}
        label={t('accessibility.training.see_training_details')}
        onPress={openTraining}
        testID="step-options-training"
      />
      {download && (
        <SettingOption
          icon="fa-solid fa-down-to-bracket"
          title={t('download_document')}
          label={t('accessibility.training.download_document')}
          isLoading={isDocumentDownloading}
          onPress={() => void dispatch(downloadOriginalDocument(download.box, stepId))}
          testID="step-options-download"
        />
      )}
      {Boolean(canOpenOutside) && externalAccessUrl && (
        <SettingOption
          icon="fa-solid fa-up-right-from-square"
          iconSize={18.4}
          title={t('external_content')}
          label={t('accessibility.training.external_content')}
          onPress={() => {
            sheet.current?.hide();
            void LinkingService.openUrlInAppBrowser(externalAccessUrl);
          }}
          testID="step-options-external"
        />
      )}
    </TRBottomSheet>
  );
}

interface SettingOptionProps {
  icon: IconName;
  iconSize?: number;
  title: string;
  label: string;
  isLoading?: boolean;
  onPress: () => void;
  testID: string;
}

const SettingOption = ({
  icon,
  iconSize = 21,
  title,
  label,
  isLoading = false,
  onPress,
  testID,
}: SettingOptionProps) => (
  <TRTouchableOpacity
    hasNeighbours
    role="button"
    aria-label={label}
    disabled={isLoading}
    onPress={onPress}
    style={styles.row}
    testID={testID}
  >
    <View style={[styles.icon, isLoading && styles.waiting]}>
      <TRIcon name={icon} size={iconSize} color={defaultColors.default.blue.secondary900} />
    </View>
    <TRStyledText numberOfLines={1} style={[styles.text, isLoading && styles.waiting]}>
      {title}
    </TRStyledText>
    {isLoading && <TRActivityIndicator size="small" />}
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  title: {
    padding: Spacing.PADDING,
    borderBottomWidth: 0.5,
    borderBottomColor: defaultColors.grey.semiTransparentLight,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON, padding: Spacing.PADDING },
  icon: { width: Spacing.ICON_DEFAULT_WIDTH, alignItems: 'center' },
  text: { flex: 1 },
  waiting: { opacity: 0.3 },
});
