import type { Machine } from '../machine';
import { createEach, type Module, offer } from './modules';
import { measuring, WINDOW } from './views';
import { installWorklets } from './worklets';

type Tell = (value: unknown) => void;

const METRICS = { ...WINDOW, scale: 1, fontScale: 1 };
const ROOT = { rootTag: 1, initialProps: {}, fabric: true };

const withConstants = (constants: object): Module => ({ getConstants: () => constants });

/** What the toolkit gives to each module. */
const INHERITED: Module = { ...withConstants({}), addListener: () => undefined, removeListeners: () => undefined };

const tellNo = (tell: Tell) => tell(false);

/** The toolkit's modules. What they do not name here hears of a call without an answer. */
function createOwn({ system, setTimeout, errors }: Machine) {
  const animations = {
    startAnimatingNode: (_id: number, _node: number, { iterations }: { iterations?: number }, end: Tell) => {
      if (iterations !== -1) setTimeout(() => end({ finished: true }));
    },
  };
  const links = { getInitialURL: async () => null };
  const showAlert = (content: object) => void errors.push(`An alert: ${JSON.stringify(content)}`);

  const ofSystem: Record<Machine['system'], Record<string, Module>> = {
    android: {
      AccessibilityInfo: { isTouchExplorationEnabled: tellNo, isReduceMotionEnabled: tellNo },
      DeviceEventManager: {},
      DeviceInfo: withConstants({ Dimensions: { windowPhysicalPixels: METRICS, screenPhysicalPixels: METRICS } }),
      DialogManagerAndroid: { showAlert },
      IntentAndroid: links,
      PlatformConstants: withConstants({ Version: 35, Release: '15', reactNativeVersion: {} }),
    },
    ios: {
      AccessibilityManager: { getCurrentVoiceOverState: tellNo, getCurrentReduceMotionState: tellNo },
      AlertManager: { alertWithArgs: showAlert },
      DeviceInfo: withConstants({ Dimensions: { window: METRICS, screen: METRICS } }),
      LinkingManager: links,
      PlatformConstants: withConstants({ osVersion: '18.0', interfaceIdiom: 'phone', reactNativeVersion: {} }),
      SettingsManager: withConstants({ settings: {} }),
    },
  };
  return {
    ...ofSystem[system],
    AppState: withConstants({ initialAppState: 'active' }),
    BlobModule: withConstants({ BLOB_URI_SCHEME: 'content' }),
    ExceptionsManager: {
      reportException: ({ message, extraData }: { message: string; extraData: { rawStack?: string } }) =>
        void errors.push(extraData.rawStack ?? message),
    },
    FileReaderModule: {},
    I18nManager: withConstants({ isRTL: false }),
    KeyboardObserver: {},
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
    NativeDOMCxx: { ...measuring, linkRootNode: () => ({ props: {}, children: [] }) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (work: Tell) => setTimeout(() => work({ timeRemaining: () => 10 })),
    },
    NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => void Promise.resolve().then(work) },
    NativeReactNativeFeatureFlagsCxx: {},
    StatusBarManager: withConstants({ HEIGHT: 24 }),
    WebSocketModule: {},

    // What only the app of a developer asks for. It comes from a server.
    DevSettings: {},
    ExpoModulesCoreJSLogger: {},
    Networking: {},
    SourceCode: { getConstants: () => (__DEV__ ? { scriptURL: 'http://localhost/' } : {}) },
  };
}

/** Of the packages' modules, answers that the app cannot do without. */
const createAnswers = ({ errors }: Machine): Record<string, Module> => ({
  RNCNetInfo: { getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true }) },
  RNPermissions: { checkNotifications: async () => ({ status: 'granted' }) },
  RNSentry: {
    initNativeSdk: async () => true,
    captureEnvelope: async (envelope: string) => {
      const report = atob(envelope);
      if (report.includes('"type":"event"')) errors.push(`A crash report: ${report}`);
    },
  },
  WorkletsModule: { installTurboModule: installWorklets },
});

declare const RN$AppRegistry: { runApplication: (name: string, root: object) => void };

export function createToolkit(machine: Machine) {
  const own: Record<string, Module> = createOwn(machine);
  const answers = createAnswers(machine);
  const findModule = createEach((name) => {
    if (own[name]) return offer({ ...INHERITED, ...own[name] }, () => () => undefined);

    const found = machine.packages.find(({ names }) => names.has(name));
    const answer = (word: string) => answers[name]?.[word] ?? (async () => undefined);
    return found ? offer(INHERITED, (word) => (found.words.has(word) ? answer(word) : undefined)) : null;
  });

  let findEmitter = (): { emit: (event: string, data?: unknown) => void } | undefined => undefined;
  Object.assign(globalThis, {
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, find: typeof findEmitter) => {
      if (name === 'RCTDeviceEventEmitter') findEmitter = find;
    },
    __turboModuleProxy: findModule,
    nativeModuleProxy: offer({}, findModule),
    __nativeComponentRegistry__hasComponent: () => false,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    // Animations then do without a native side.
    jest: {},
  });

  return {
    /** As the system tells the app of something. */
    emit: (event: string, data?: unknown) => void machine.setTimeout(() => findEmitter()?.emit(event, data)),
    /** As the generated projects do. */
    startApp: () => RN$AppRegistry.runApplication('main', ROOT),
  };
}
