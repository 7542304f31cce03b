import * as Sentry from '@sentry/react-native';
import type { CrashReports } from './types';

/** Building blocks that say nothing about what was pressed. */
const GENERIC_COMPONENTS = [
  /^(?:Animated\.|AnimatedComponent\()?(?:View|Text|ScrollView)\)?$/,
  /^(?:Svg|G|Path|Rect|Circle|Ellipse|Line|Polygon|Polyline|Defs|ClipPath|Mask|Use)$/,
  /LinearGradient|RadialGradient/,
  /^(?:Pressable|Touchable)/,
];

const navigationIntegration = Sentry.reactNavigationIntegration();

export const crashReports: CrashReports = {
  start: ({ url, ignoredErrors, unrecordedAddresses, prepare, removeSecrets, ...release }) => {
    const isRecorded = (address: unknown) =>
      !unrecordedAddresses.some((unrecorded) => String(address).startsWith(unrecorded));

    Sentry.init({
      ...release,
      dsn: url,
      debug: false,
      enableAppHangTracking: false,
      enableWatchdogTerminationTracking: false,
      attachScreenshot: true,
      sampleRate: 1,
      enableUserInteractionTracing: true,
      integrations: [
        navigationIntegration,
        Sentry.reactNativeTracingIntegration({ shouldCreateSpanForRequest: isRecorded }),
      ],
      // The system's side compares a pattern with the whole text.
      ignoreErrors: ignoredErrors.map(({ source, flags }) => new RegExp(`[\\s\\S]*(?:${source})[\\s\\S]*`, flags)),
      beforeSend: prepare,
      beforeSendTransaction: removeSecrets,
      beforeBreadcrumb: (breadcrumb) => {
        // What the console got beside a text can be a whole message of somebody.
        const { url: address, status_code: status, arguments: _logged, ...data } = breadcrumb.data ?? {};
        if (!address) return removeSecrets({ ...breadcrumb, data });
        // An answer's status is no secret, although its field is named like one.
        return isRecorded(address) ? removeSecrets({ ...breadcrumb, data: { ...data, url: address, status } }) : null;
      },
    });
  },
  wrap: (root) =>
    Sentry.wrap(root, { touchEventBoundaryProps: { labelName: 'testID', ignoreNames: GENERIC_COMPONENTS } }),
  navigationIntegration,
  addBreadcrumb: Sentry.addBreadcrumb,
  setUser: Sentry.setUser,
  setExtra: Sentry.setExtra,
  captureMessage: Sentry.captureMessage,
  captureException: Sentry.captureException,
  hasCrashedLastTime: async () => Boolean(await Sentry.crashedLastRun()),
  crashNatively: Sentry.nativeCrash,
  startInactiveSpan: Sentry.startInactiveSpan,
  startSpan: Sentry.startSpan,
};
