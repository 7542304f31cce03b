// Runs in the page that plays a package. The package itself has an origin of its own, and speaks through a port alone.

export interface Visit {
  title: string;
  packageUrl: string;
  /** Where the package's values are kept. */
  savingPath: string;
  /** Leads back to the app. */
  returnLink: string;
  userstepstateId: number;
  trainingId: number;
  stepId: number;
}

type Values = Record<string, unknown>;

/** What the platform is told. */
interface Report {
  values?: Values;
  /** How the learner stands. The app passes it on as well, but may be gone by then. */
  state?: Values;
}

const visit: Visit = JSON.parse(document.getElementById('visit')?.textContent ?? '{}');
const app: { postMessage(text: string): void } | undefined = Reflect.get(window, 'ReactNativeWebView');

const TOPIC = 'arn:aws:sns:eu-west-1:000000000000:package-progress';

/** The package may not lead the app elsewhere. */
const SANDBOX =
  'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox';

const frame = document.createElement('iframe');
let packagePage: MessagePort | undefined;
let unsaved: Report | undefined;
let saving: Promise<void> | undefined;

const tellApp = (type: string, obj: unknown): void => app?.postMessage(JSON.stringify({ type, obj }));

const toTexts = (values: Values) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, `${value}`]));

/** The report arrives also when the page goes away meanwhile. */
async function send(report: object): Promise<void> {
  const { ok } = await fetch(visit.savingPath, { method: 'POST', body: JSON.stringify(report), keepalive: true });
  if (!ok) throw new Error('The platform has refused the report');
}

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

const sendReport = ({ values = {}, state }: Report): Promise<void> =>
  send({ values: toTexts(values), state: state && toTexts(state) });

const join = (older?: Report, newer?: Report): Report => ({
  values: { ...older?.values, ...newer?.values },
  state: newer?.state ?? older?.state,
});

/** One call at a time, or older values could arrive last. */
async function saveAll(): Promise<void> {
  while (unsaved) {
    const report = unsaved;
    unsaved = undefined;
    try {
      await sendReport(report);
    } catch {
      unsaved = join(report, unsaved);
      await wait(1000);
    }
  }
  saving = undefined;
}

function save(report: Report): void {
  unsaved = join(unsaved, report);
  saving ??= saveAll();
}

/** How the learner stands, as the package has told last. Nothing, until it changes in this visit. */
let standing: Values = {};
let isStandingNew = false;
let telling: ReturnType<typeof setTimeout> | undefined;

function tellStanding(): void {
  telling = undefined;
  const { userstepstateId, trainingId, stepId } = visit;
  tellApp('ui', { userstepstateId, data: standing });
  if (!isStandingNew) return;
  isStandingNew = false;
  tellApp('data', { topic: TOPIC, message: JSON.stringify({ userstepstateId, trainingId, stepId, ...standing }) });
}

/**
 * Once for all that a package does in one go. It is told again with each further step of the learner: nobody says here
 * whether the app could pass it on.
 */
const tellStandingSoon = (): void => {
  telling ??= setTimeout(tellStanding, 300);
};

async function startAgain(): Promise<void> {
  packagePage?.close();
  clearTimeout(telling);
  frame.remove();
  unsaved = undefined;
  await saving;
  await send({ isRestarted: true }).catch(console.warn);
  // A frame leads to no app. Whoever frames this page takes over what opens a window.
  if (window.parent !== window) window.open(visit.returnLink);
  else location.assign(visit.returnLink);
  // Where the link leads nowhere.
  if (!app) setTimeout(() => location.reload(), 1000);
}

function hear({ data }: MessageEvent): void {
  if (data?.type !== 'message') return;
  const { type, obj } = JSON.parse(data.data);
  if (type === 'log') tellApp(type, obj);
  if (type === 'restart') void startAgain();
  if (type === 'data') save({ values: obj });
  if (type === 'ui') {
    standing = obj;
    isStandingNew = true;
    save({ state: obj });
  }
  if (type === 'data' || type === 'ui') tellStandingSoon();
}

window.addEventListener('message', ({ source, origin, ports: [port] }) => {
  if (source !== frame.contentWindow || origin !== new URL(frame.src).origin || !port) return;
  packagePage?.close();
  packagePage = port;
  port.onmessage = hear;
  frame.contentWindow?.postMessage('bridge', origin);
});

window.addEventListener('pagehide', () => {
  if (telling) tellStanding();
  if (unsaved) sendReport(unsaved).catch(console.warn);
});

/** The app empties the frames when the learner leaves. The one that matters is in the package's own page. */
const select = (selector: string) => ({
  attr: (name: string, value: string) =>
    packagePage?.postMessage(`$(${JSON.stringify(selector)}).attr(${JSON.stringify(name)}, ${JSON.stringify(value)})`),
});
Object.assign(window, { $: select });

frame.setAttribute('sandbox', SANDBOX);
Object.assign(frame, {
  src: visit.packageUrl,
  title: visit.title,
  allow: 'autoplay; fullscreen',
  // The address of this page has a token.
  referrerPolicy: 'no-referrer',
});
document.body.append(frame);
