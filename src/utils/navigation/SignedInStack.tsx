import { RouteStack } from './RouteStack';
import { routes } from './routes';
import { screenOptionsFunction } from './screenOptions';

export const SignedInStack = () => <RouteStack routes={routes.signedIn} screenOptions={screenOptionsFunction} />;
