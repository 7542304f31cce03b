import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useSinglePress } from '@/components/overlays/Layers/useSinglePress';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_SUBSCRIBED, FEEDBACK_TARGETS, MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { registerToTraining } from '@/modules/catalogTraining/actions';
import { trainingRegistrationButtonGenerator } from '@/modules/catalogTraining/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { PrerequisitesDialog } from './PrerequisitesDialog';
import { RegistrationDialog } from './RegistrationDialog';
import { getRegistrationStage } from './stage';
import { useDialogs } from './useDialogs';

interface RegistrationButtonProps {
  trainingId: number;
  trainingTitle: string;
}

const { TARGET_LEARNER_COURSE, TARGET_FEEDBACK_CATALOG } = FEEDBACK_TARGETS;

/** What the learner can do next to follow the course, with the dialogs that may have to come first. */
export function RegistrationButton({ trainingId, trainingTitle }: RegistrationButtonProps) {
  const dispatch = useDispatch();
  const [registrationSelector] = useState(trainingRegistrationButtonGenerator);
  const registration = useSelector((state: RootState) => registrationSelector(state, trainingId));
  const isRegistering = useLocalFlag(getTrainingFlagKey('REGISTER_LOADING', trainingId));
  const isRegisteringWithChoice = useLocalFlag(getTrainingFlagKey('REGISTER_WITH_OPTIONS_LOADING', trainingId));
  const isLoading = isRegistering || isRegisteringWithChoice;
  // The button that opens the course comes in its place.
  const onRegister = useSinglePress(isLoading);
  const { shown, showRequirements, showOptions } = useDialogs(trainingId);
  // An answer may come when another page covers this one, and a dialog would stand over that.
  const isInFront = useIsFocused();

  const stage = registration && getRegistrationStage(registration);
  if (!stage) return null;

  const register = () => {
    onRegister();
    dispatch(updateActionsHistory(TARGET_LEARNER_COURSE, ACTION_SUBSCRIBED, MODEL_FEEDBACK, TARGET_FEEDBACK_CATALOG));
    dispatch(registerToTraining(trainingId, showRequirements, showOptions));
  };
  const { price, isBlocked } = registration;
  const button = {
    requirements: { text: t('show_prerequisites'), onPress: () => showRequirements(true) },
    registered: {
      text: t('view_training'),
      onPress: () => NavigationService.navigate('Training', { trainingId, title: trainingTitle }),
      disabled: isBlocked,
    },
    pending: { text: t('pending_validation'), disabled: true },
    open: {
      text: t('sign_up'),
      onPress: register,
      disabled: price !== undefined,
      isLoading,
    },
  }[stage];

  return (
    <View style={styles.block}>
      {price !== undefined && (
        <View>
          <TRStyledText type="bold" align="center">{`${price} ${toCapitals(t('euros'))}`}</TRStyledText>
          {stage === 'open' && (
            <TRStyledText type="subtitle" align="center">
              {t('mobile_payment')}
            </TRStyledText>
          )}
        </View>
      )}
      {stage === 'requirements' && <TRStyledText align="center">{t('complete_prerequisites')}</TRStyledText>}
      <TRButton {...button} testID="registration-button" />
      <PrerequisitesDialog
        trainingId={trainingId}
        show={isInFront && shown === 'requirements'}
        onClose={() => showRequirements(false)}
      />
      <RegistrationDialog trainingId={trainingId} show={isInFront && shown === 'options'} setShow={showOptions} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: Spacing.NORMAL_PADDING } });
