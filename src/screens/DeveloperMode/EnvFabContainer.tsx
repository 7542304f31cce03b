import { useState } from 'react';
import { useSelector } from 'react-redux';
import { authenticationSelector, isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { EnvironmentName } from '@/modules/environment/constants';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TRPEnvFab } from './TRPEnvFab';

export function EnvFabContainer() {
  const { subdomain, server } = useSelector(authenticationSelector);
  const isAuthenticated = useSelector(isUserAuthenticatedSelector);
  const { ENV, dockwellNumber, displayEnvButton } = useCurrentEnv();
  // Nobody hears when the route changes: it is read when it is to be shown.
  const [currentScreen, setCurrentScreen] = useState('');
  return (
    <TRPEnvFab
      currentScreen={currentScreen}
      dockwellNumber={dockwellNumber ? String(dockwellNumber) : ''}
      envName={ENV || EnvironmentName.production}
      isAllowed={displayEnvButton}
      isAuthenticated={isAuthenticated}
      onOpen={() => setCurrentScreen(NavigationService.getCurrentScreen() ?? '')}
      server={server ?? ''}
      subdomain={subdomain ?? ''}
    />
  );
}
