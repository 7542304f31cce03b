import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StatusBar } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { goBack, setCurrentScreen } from '@/modules/authentication/actions';
import { AuthScreens } from '@/modules/authentication/constants';
import { currentScreenSelector, showBackButtonSelector } from '@/modules/authentication/selectors/loginScreen';
import type { AuthScreen } from '@/modules/authentication/types';
import { clearCustomizations } from '@/modules/customization/actions';
import { useCustomization } from '@/modules/customization/selectors';
import { focus } from '@/platform/focus';
import { EnvPopupDialog } from '@/screens/DeveloperMode/EnvPopupDialog';
import { isDarkColor } from '@/theme/colors';
import { ConfirmEmail } from './ConfirmEmail';
import { HelpPopupDialog } from './HelpPopupDialog';
import { TRLoginPage } from './page/TRLoginPage';
import { Scanner } from './scanner';
import { TRLoginAuthButtons } from './TRLoginAuthButtons';
import { TRLoginClassicAuth } from './TRLoginClassicAuth';
import { TRLoginCompanyInput } from './TRLoginCompanyInput';

interface BodyProps {
  displayHelpPopup: () => void;
}

/** What the page shows in each state of the login. */
const BODIES: Partial<Record<AuthScreen, (props: BodyProps) => ReactNode>> = {
  [AuthScreens.INPUT_STATE]: TRLoginCompanyInput,
  [AuthScreens.AUTH_STATE]: TRLoginAuthButtons,
  [AuthScreens.CLASSIC_AUTH_STATE]: TRLoginClassicAuth,
  [AuthScreens.QRCODE_STATE]: () => <Scanner />,
  [AuthScreens.CONFIRM_EMAIL_STATE]: ConfirmEmail,
};

/** The route "Login". It stays as it is while another page covers it. */
export function LoginScreen({ isOpen }: { isOpen: boolean }) {
  const dispatch = useDispatch();
  const currentScreen = useSelector(currentScreenSelector);
  const showBackButton = useSelector(showBackButtonSelector);
  const [isHelpVisible, setHelpVisible] = useState(false);
  const [isEnvironmentAsked, setEnvironmentAsked] = useState(false);

  // Before the first drawing: the state may be one that was left long ago.
  useLayoutEffect(() => void dispatch(setCurrentScreen()), [dispatch]);

  // Whoever is back at the choice of a company leaves the look of the one before.
  const isCompanyAsked = currentScreen === AuthScreens.INPUT_STATE;
  useEffect(() => {
    if (isCompanyAsked) dispatch(clearCustomizations());
  }, [dispatch, isCompanyAsked]);

  // One route shows several pages.
  const shown = useRef(currentScreen);
  useEffect(() => {
    if (shown.current !== currentScreen) focus.enterPage();
    shown.current = currentScreen;
  }, [currentScreen]);

  const Body = BODIES[currentScreen];
  return (
    <>
      {isOpen && <LoginStatusBar />}
      <TRLoginPage
        animateLogo
        currentScreen={currentScreen}
        goBack={() => dispatch(goBack())}
        onLogoLongPress={() => setEnvironmentAsked(true)}
        showBackButton={showBackButton}
      >
        {Body && <Body displayHelpPopup={() => setHelpVisible(true)} />}
      </TRLoginPage>
      <HelpPopupDialog isVisible={isHelpVisible} setVisibility={setHelpVisible} />
      <EnvPopupDialog isVisible={isEnvironmentAsked} setVisibility={setEnvironmentAsked} />
    </>
  );
}

/** Without it, as behind another route, the bar's content is dark. */
function LoginStatusBar() {
  const { loginBackgroundColor } = useCustomization();
  return isDarkColor(loginBackgroundColor) ? <StatusBar barStyle="light-content" /> : null;
}
