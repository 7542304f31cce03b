import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { trainingPrerequisitesForDialogGenerator } from '@/modules/catalogTraining/selectors';
import type { TrainingPrerequisite } from '@/modules/catalogTraining/types';
import { device } from '@/platform/device';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { cardStyles } from './cardStyles';

interface PrerequisitesDialogProps {
  trainingId: number;
  show: boolean;
  onClose: () => void;
}

/** The courses that have to be finished before this one. */
export function PrerequisitesDialog({ trainingId, show, onClose }: PrerequisitesDialogProps) {
  const [prerequisitesSelector] = useState(trainingPrerequisitesForDialogGenerator);
  const prerequisites = useSelector((state: RootState) => prerequisitesSelector(state, { trainingId }));

  return (
    <Dialog show={show} title={t('training_prerequisites')} onRequestClose={onClose} testID="prerequisites-dialog">
      <View style={styles.list}>
        {prerequisites.map((prerequisite) => (
          <Prerequisite key={prerequisite.trainingId} {...prerequisite} />
        ))}
      </View>
    </Dialog>
  );
}

const PICTURE_SIZE = device.isTablet() ? 80 : 60;

function Prerequisite({ trainingId, trainingTitle, imageUrl, isAccessible, isDone }: TrainingPrerequisite) {
  return (
    <TRTouchableOpacity
      role="button"
      disabled={!isAccessible}
      // The way back then leads past the course that asked for this one.
      onPress={() => NavigationService.replace('CatalogTraining', { trainingId, title: trainingTitle })}
      style={cardStyles.card}
      testID={`prerequisite-${trainingId}`}
    >
      <TRImage
        source={{ uri: imageUrl ?? undefined }}
        width={PICTURE_SIZE}
        height={PICTURE_SIZE}
        borderRadius={Spacing.BORDER_RADIUS}
        placeholderIconName="fa-solid fa-graduation-cap"
      />
      <View style={styles.texts}>
        <TRStyledText type="bold" numberOfLines={2}>
          {trainingTitle}
        </TRStyledText>
        <TRStyledText type="s" color={isDone ? contextual.quizGoodAnswer : blue.secondary900}>
          {t(isDone ? 'step_sub_finished' : 'step_sub_to_do')}
        </TRStyledText>
        {!isAccessible && (
          <TRStyledText type="s" color={grey.medium}>
            {t('prerequisites_not_accessible')}
          </TRStyledText>
        )}
      </View>
    </TRTouchableOpacity>
  );
}

const {
  contextual,
  grey,
  default: { blue },
} = defaultColors;

const styles = StyleSheet.create({ list: { gap: Spacing.NORMAL_PADDING }, texts: { flex: 1 } });
