import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRCheckboxWithLabel } from '@/components/fields/TRCheckboxWithLabel/TRCheckboxWithLabel';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRRadioButtonWithLabel } from '@/components/fields/TRRadioButtonWithLabel/TRRadioButtonWithLabel';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { buildValues } from '@/config/buildValues';
import { changeEnv, storeAdminRoleConnected, toggleEnvButton } from '@/modules/environment/actions';
import { AdminRoleConnected, EnvironmentName } from '@/modules/environment/constants';
import { useCurrentEnv } from '@/modules/environment/selectors';
import type { AdminRole } from '@/modules/environment/types';
import { useKeyboard } from '@/platform/keyboard';
import { ToastsService } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { getChoices } from './choices';

export interface EnvironmentDialogProps {
  isVisible: boolean;
  /** Called with false to close. */
  setVisibility: (isVisible: boolean) => void;
}

interface StepProps {
  isVisible: boolean;
  close: () => void;
}

const MARK_SIZE = 14;
const FADING_TIME = 500;

/** Asks for an access code, once on this device, and then for an environment. */
export function EnvironmentDialog({ isVisible, setVisibility }: EnvironmentDialogProps) {
  const { adminRoleConnected, ENV, dockwellNumber } = useCurrentEnv();
  const { closeKeyboard } = useKeyboard();
  const step = {
    isVisible,
    close: () => {
      closeKeyboard();
      setVisibility(false);
    },
  };
  if (!adminRoleConnected) return <AccessCodeStep {...step} />;
  // What was chosen gives way to any change of what is stored.
  return <EnvironmentStep key={`${ENV} ${dockwellNumber}`} role={adminRoleConnected} {...step} />;
}

const findRole = (code: string): AdminRole | undefined =>
  // A build without a code grants no role.
  code ? Object.values(AdminRoleConnected).find((role) => buildValues.accessCodes[role] === code) : undefined;

function AccessCodeStep({ isVisible, close }: StepProps) {
  const dispatch = useDispatch();
  const { closeKeyboard } = useKeyboard();
  const [code, setCode] = useState('');

  const closeAndForget = () => {
    setCode('');
    close();
  };
  const send = () => {
    closeKeyboard();
    const role = findRole(code);
    if (role) {
      dispatch(storeAdminRoleConnected(role));
      return;
    }
    ToastsService.showError('The password is not correct');
    closeAndForget();
  };
  return (
    <Window
      isVisible={isVisible}
      close={closeAndForget}
      send={send}
      buttonTestID="login-page-env-popup-confirm-password"
    >
      <TRFormInput
        autoCapitalize="none"
        autoCorrect={false}
        label="password"
        onChangeText={setCode}
        returnKeyType="done"
        secureTextEntry
        testID="login-page-env-popup-password"
        value={code}
      />
    </Window>
  );
}

function EnvironmentStep({ role, isVisible, close }: StepProps & { role: AdminRole }) {
  const dispatch = useDispatch();
  const { ENV, dockwellNumber, displayEnvButton } = useCurrentEnv();
  const [environment, setEnvironment] = useState(ENV);
  const [number, setNumber] = useState(dockwellNumber ? String(dockwellNumber) : '');
  const [error, setError] = useState('');

  const choices = getChoices(role);
  const isReviewApp = environment === EnvironmentName.dockwell;

  const send = () => {
    if (!choices.some((choice) => choice.environment === environment)) return;
    const reviewApp = isReviewApp ? Number.parseInt(number, 10) : undefined;
    if (reviewApp !== undefined && !(reviewApp >= 1)) {
      setError('Invalid number');
      return;
    }
    dispatch(changeEnv(environment, reviewApp));
    close();
  };
  return (
    <Window isVisible={isVisible} close={close} send={send} buttonTestID="login-page-env-popup-confirm-environment">
      <View role="radiogroup" style={styles.rows} testID="login-page-env-popup-radio-button-container">
        {choices.map((choice) => (
          <TRRadioButtonWithLabel
            key={choice.label}
            label={choice.label}
            onPress={() => setEnvironment(choice.environment)}
            selected={choice.environment === environment}
            size={MARK_SIZE}
            testID={`login-page-env-popup-radio-button-${choice.label.toLowerCase()}`}
          />
        ))}
      </View>
      {isReviewApp && (
        <TRFormInput
          hasError={error !== ''}
          keyboardType="numeric"
          onChangeText={(text) => {
            setNumber(text);
            if (text) setError('');
          }}
          placeholder="Dockwell number"
          testID="login-page-env-popup-dockwell-number"
          value={number}
        />
      )}
      {isReviewApp && error !== '' && (
        <FadeIn duration={FADING_TIME}>
          <TRStyledText aria-live="polite" color={defaultColors.status.lightError} type="s">
            {error}
          </TRStyledText>
        </FadeIn>
      )}
      {role === AdminRoleConnected.admin && (
        <TRCheckboxWithLabel
          label="Display environment information"
          onPress={() => dispatch(toggleEnvButton())}
          selected={displayEnvButton}
          size={MARK_SIZE}
          testID="login-page-env-popup-display-env-button"
        />
      )}
    </Window>
  );
}

interface WindowProps extends StepProps {
  send: () => void;
  buttonTestID: string;
  children: ReactNode;
}

const Window = ({ isVisible, close, send, buttonTestID, children }: WindowProps) => (
  <Dialog
    FooterComponent={<TRButton onPress={send} testID={buttonTestID} text="Send" />}
    onRequestClose={close}
    removeFlex
    show={isVisible}
    testID="change-env-popup-dialog"
    title="Sign in"
  >
    <View style={styles.content} testID="login-page-env-popup-container">
      {children}
    </View>
  </Dialog>
);

const styles = StyleSheet.create({
  content: { gap: Metrics.GRIDx3 },
  rows: { gap: Metrics.GRIDx2 },
});
