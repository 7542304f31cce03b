import { requireOptionalNativeModule } from 'expo';

/** What Google's own interface says of itself. */
interface State {
  isAvailable: boolean;
  /** 1: missing, 2: too old. */
  status: number;
  hasResolution: boolean;
  isUserResolvableError: boolean;
}

/** Each of these opens something of the system, in which users put the services right. */
interface Remedies {
  makeAvailable(): Promise<void>;
  resolve(): Promise<void>;
  prompt(): Promise<void>;
}

interface GoogleServices extends Remedies {
  getState(): Promise<State>;
}

const MISSING = 1;
const OUTDATED = 2;

function chooseRemedy({ status, isUserResolvableError }: State): keyof Remedies {
  if (status === MISSING) return 'makeAvailable';
  if (status === OUTDATED) return 'resolve';
  return isUserResolvableError ? 'prompt' : 'resolve';
}

/** On Android they bring the messages. Where users can put them right they are asked to, and nobody waits for it. */
export async function areGoogleServicesAvailable(): Promise<boolean> {
  const services = requireOptionalNativeModule<GoogleServices>('GoogleServices');
  // Other systems have services of their own.
  if (!services) return true;
  const state = await services.getState();
  if (state.isAvailable) return true;
  if (!state.isUserResolvableError && !state.hasResolution) return false;
  services[chooseRemedy(state)]().catch((error) => console.warn("Google's services stay as they are:", error));
  return true;
}
