import type { LaunchRecord } from '@/modules/scorm/types';
import { bridge } from '@/platform/webview/bridge';
import { offerStorage } from '@/platform/webview/memoryStorage';
import { createRunTime, type Report } from './createRunTime';
import { forgetFormerLearner, restoreNotes } from './forgetFormerLearner';
import { fetchPackageFiles } from './packageFiles';
import { closeFrame, openInFrame, preparePage } from './packageWindows';
import { SCORM_12, SCORM_2004 } from './versions';

declare global {
  interface Window {
    /** The app's end of the messages. */
    ReactNativeWebView?: { postMessage: (text: string) => void };
  }
  /** Comes with a file of its own. */
  const offlineConfig: LaunchRecord;
}

offerStorage();
bridge('', true);

document.title = offlineConfig.texts.title;
document.documentElement.lang = offlineConfig.texts.language;

const report: Report = (type, obj) => window.ReactNativeWebView?.postMessage(JSON.stringify({ type, obj }));

const scorm12 = createRunTime(SCORM_12, offlineConfig, report);
const scorm2004 = createRunTime(SCORM_2004, offlineConfig, report);

const getFrames = (): HTMLIFrameElement[] => Array.from(document.querySelectorAll('iframe'));

/** The package and the windows that it has opened have their last word. */
function leave(): void {
  for (const frame of getFrames().reverse()) closeFrame(frame);
  scorm12.end();
  scorm2004.end();
  restoreNotes();
}

/** As much of the known library as it takes to empty the frames. */
const $ = (selector: string) => ({
  attr: (name: string, value: string): void => {
    const isLeaving = name === 'src' && value === '' && getFrames().some((frame) => frame.matches(selector));
    if (isLeaving) leave();
    else for (const element of document.querySelectorAll(selector)) element.setAttribute(name, value);
  },
});

window.addEventListener('pagehide', leave);
// A browser may bring the page back as it was left.
window.addEventListener('pageshow', ({ persisted }) => persisted && location.reload());

Object.assign(window, {
  $,
  preparePage,
  // Packages look for the one whose version they speak, in the windows above them.
  API: {
    LMSInitialize: scorm12.initialize,
    LMSFinish: scorm12.finish,
    LMSGetValue: scorm12.getValue,
    LMSSetValue: scorm12.setValue,
    LMSCommit: scorm12.commit,
    LMSGetLastError: scorm12.getLastError,
    LMSGetErrorString: scorm12.getErrorString,
    LMSGetDiagnostic: scorm12.getDiagnostic,
  },
  API_1484_11: {
    version: '1.0',
    Initialize: scorm2004.initialize,
    Terminate: scorm2004.finish,
    GetValue: scorm2004.getValue,
    SetValue: scorm2004.setValue,
    Commit: scorm2004.commit,
    GetLastError: scorm2004.getLastError,
    GetErrorString: scorm2004.getErrorString,
    GetDiagnostic: scorm2004.getDiagnostic,
  },
});

async function openPackage(): Promise<void> {
  const { launchUrl } = offlineConfig;
  await Promise.all([fetchPackageFiles(launchUrl), forgetFormerLearner(offlineConfig)]);
  const [frame] = getFrames();
  if (frame) openInFrame(frame, launchUrl, { opener: window });
}

void openPackage();
