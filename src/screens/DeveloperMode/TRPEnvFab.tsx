import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRFab } from '@/components/buttons/TRFab/TRFab';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { getSetting } from '@/config/buildSettings';
import { t } from '@/i18n/i18n';
import { logOut } from '@/modules/authentication/actions';
import { EnvironmentName } from '@/modules/environment/constants';
import { Metrics } from '@/theme/Metrics';
import { TRPRenderRow } from './TRPRenderRow';

interface TRPEnvFabProps {
  subdomain: string;
  server: string;
  currentScreen: string;
  envName: string;
  /** Only where the environment is a review app. */
  dockwellNumber: string;
  isAllowed: boolean;
  isAuthenticated: boolean;
  /** Before the window shows. */
  onOpen: () => void;
}

const SIZE = 30;
const ICON_SIZE = 15;
const SPACE_ABOVE = 10;

/** The developers' button over every screen. Its window tells where the app is. */
export function TRPEnvFab({
  subdomain,
  server,
  currentScreen,
  envName,
  dockwellNumber,
  isAllowed,
  isAuthenticated,
  onOpen,
}: TRPEnvFabProps) {
  const dispatch = useDispatch();
  const [isOpen, setOpen] = useState(false);
  const top = useStatusBarHeight() + SPACE_ABOVE;
  if (!isAllowed) return null;

  const open = () => {
    onOpen();
    setOpen(true);
  };
  const close = () => setOpen(false);
  const leave = () => {
    close();
    dispatch(logOut('envFab', 'force logout'));
  };
  const branch = getSetting('branch');
  const name = envName.toUpperCase();
  return (
    <>
      <TRFab
        accessibilityLabel="Environment information"
        containerStyle={styles.button}
        iconName="fa-solid fa-code-branch"
        iconSize={ICON_SIZE}
        onPress={open}
        right="20%"
        size={SIZE}
        testID="env-fab"
        top={top}
      />
      <Dialog
        FooterComponent={
          isAuthenticated && <TRButton onPress={leave} testID="env-fab-logout" text={t('disconnection')} />
        }
        onRequestClose={close}
        removeFlex
        show={isOpen}
        testID="env-fab-dialog"
        title="ENVIRONMENT INFORMATION"
      >
        <View style={styles.rows}>
          <TRPRenderRow
            title="Environment"
            value={envName === EnvironmentName.dockwell ? `${name} | ${dockwellNumber}` : name}
          />
          <TRPRenderRow title="Subdomain" value={subdomain} />
          <TRPRenderRow title="Server" value={server} />
          <TRPRenderRow title="Screen" value={currentScreen} />
          {branch && <TRPRenderRow title="Branch" value={branch} />}
        </View>
      </Dialog>
    </>
  );
}

const styles = StyleSheet.create({
  button: { margin: 0 },
  rows: { gap: Metrics.GRIDx3 },
});
