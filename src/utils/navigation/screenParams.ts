/** What the getters read of a screen's route. */
interface ScreenRoute<Params extends object> {
  name?: string;
  params?: Params;
}

/** What the getters read of a screen's properties. */
interface ScreenProps<Params extends object> {
  route?: ScreenRoute<Params>;
}

type Missing = null | undefined;

function warnUnless(isComplete: unknown): void {
  if (!isComplete) console.warn('Whoops, you forgot to pass the key and screenProps to NavigationService.getParam');
}

export function getParamFromRoute<Params extends object, Key extends keyof Params>(
  route: ScreenRoute<Params> | Missing,
  key: Key,
): NonNullable<Params[Key]> | undefined;
export function getParamFromRoute<Params extends object, Key extends keyof Params, Default>(
  route: ScreenRoute<Params> | Missing,
  key: Key,
  defaultValue: Default,
): NonNullable<Params[Key]> | Default;
export function getParamFromRoute<Params extends object>(
  route: ScreenRoute<Params> | Missing,
  key: keyof Params,
  defaultValue?: unknown,
): unknown {
  warnUnless(route && key);
  return route?.params?.[key] ?? defaultValue;
}

export function getParam<Params extends object, Key extends keyof Params>(
  props: ScreenProps<Params> | Missing,
  key: Key,
): NonNullable<Params[Key]> | undefined;
export function getParam<Params extends object, Key extends keyof Params, Default>(
  props: ScreenProps<Params> | Missing,
  key: Key,
  defaultValue: Default,
): NonNullable<Params[Key]> | Default;
export function getParam<Params extends object>(
  props: ScreenProps<Params> | Missing,
  key: keyof Params,
  defaultValue?: unknown,
): unknown {
  warnUnless(props && key);
  return props?.route?.params?.[key] ?? defaultValue;
}

export function getAllParams<Params extends object>(props: ScreenProps<Params> | Missing): Partial<Params> {
  warnUnless(props);
  return props?.route?.params ?? {};
}

export const getRouteName = (props: ScreenProps<object> | Missing): string => props?.route?.name ?? '';

export const getRoute = <Params extends object>(props: ScreenProps<Params> | Missing): ScreenRoute<Params> =>
  props?.route ?? {};
