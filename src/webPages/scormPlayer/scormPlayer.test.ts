/** @jest-environment jsdom */
import type { CmiMap, LaunchRecord } from '@/modules/scorm/types';
import { page, script } from '@/webPages/built/scormPlayer';

const LAUNCH: LaunchRecord = {
  username: 'Zoë O&#39;Neil &amp; Co',
  login: 'zoe',
  userid: 7,
  itemmasteryscore: 75,
  userstepstateId: 1,
  initialData: {},
  OS: 'android',
  launchUrl: '/1711/index.html',
  texts: { language: 'en-US', title: 'Hands', close: 'Close' },
};

/** The page as the app opens it, and what the app hears. The calls are those of a package. */
function openPlayer(launch: Partial<LaunchRecord> = {}) {
  const heard: { type: string; obj: CmiMap }[] = [];
  const ReactNativeWebView = { postMessage: (text: string) => heard.push(JSON.parse(text)) };
  Object.assign(window, { ReactNativeWebView, offlineConfig: { ...LAUNCH, ...launch } });
  document.documentElement.innerHTML = atob(page);
  const element = document.createElement('script');
  element.textContent = atob(script);
  document.body.append(element);

  const { API, API_1484_11, $ } = Object(window);
  const call = (name: string, ...values: unknown[]): string => ({ ...API, ...API_1484_11 })[name](...values);
  const getHeard = (type: string) => heard.filter((message) => message.type === type).map(({ obj }) => obj);
  return { call, getHeard, leave: () => $('iframe').attr('src', '') };
}

test.each([
  ['LMS', 'cmi.core.lesson_status', 'nonsense', '405'],
  ['LMS', 'cmi.core.student_name', 'Lea', '403'],
  ['LMS', 'cmi.core.lesson_status', 'incomplete', '0'],
  ['', 'cmi.completion_status', 'done', '406'],
  ['', 'cmi.learner_name', 'Lea', '404'],
  ['', 'cmi.completion_status', 'incomplete', '0'],
])('%sSetValue of %s to "%s" ends with error %s', (prefix, element, value, error) => {
  const { call, getHeard } = openPlayer();
  call(`${prefix}Initialize`, '');
  expect(call(`${prefix}SetValue`, element, value)).toBe(String(error === '0'));
  expect(call(`${prefix}GetLastError`)).toBe(error);
  expect(getHeard('data')).toEqual(error === '0' ? [{ [element]: value }] : []);
});

test.each([
  ['LMS', 'cmi.core.', 'student_name', 'lesson_status', 'incomplete'],
  ['', 'cmi.', 'learner_name', 'completion_status', 'incomplete'],
])(
  'a package that calls %sInitialize knows who plays it, and how it was left',
  (prefix, start, name, status, begun) => {
    const getEntry = (initialData: CmiMap): string => {
      const { call } = openPlayer({ initialData });
      call(`${prefix}Initialize`, '');
      expect(call(`${prefix}GetValue`, start + name)).toBe("Zoë O'Neil & Co");
      return call(`${prefix}GetValue`, `${start}entry`);
    };
    expect(getEntry({})).toBe('ab-initio');
    expect(getEntry({ [start + status]: begun, [`${start}exit`]: 'suspend' })).toBe('resume');
    expect(getEntry({ [start + status]: begun, [`${start}exit`]: '' })).toBe('');
  },
);

test.each([
  [
    'LMS',
    { 'cmi.core.total_time': '01:00:00', 'cmi.core.exit': 'suspend', 'cmi.core.lesson_status': 'incomplete' },
    [
      { 'cmi.core.score.raw': '80' },
      { 'cmi.core.lesson_status': 'completed' },
      { 'cmi.core.session_time': '00:01:30.50' },
    ],
    { 'cmi.core.lesson_status': 'passed', 'cmi.core.exit': '', 'cmi.core.total_time': '01:01:30.5' },
    '12',
  ],
  [
    '',
    { 'cmi.total_time': 'PT1H', 'cmi.exit': 'suspend', 'cmi.completion_status': 'incomplete' },
    [
      { 'cmi.score.raw': '80' },
      { 'cmi.score.scaled': '0.8' },
      { 'cmi.completion_status': 'completed' },
      { 'cmi.session_time': 'PT1M30.5S' },
    ],
    { 'cmi.success_status': 'passed', 'cmi.exit': '', 'cmi.total_time': 'PT1H1M30.5S' },
    '2004',
  ],
])('what a package sets by %sSetValue is reported at once, and what follows from it at its end', (...run) => {
  const [prefix, initialData, values, atEnd, scormtype] = run;
  const { call, getHeard, leave } = openPlayer({ initialData });
  call(`${prefix}Initialize`, '');
  for (const [index, value] of values.entries()) {
    call(`${prefix}SetValue`, ...Object.entries(value).flat());
    expect(getHeard('data')[index]).toEqual(value);
  }
  leave();
  leave();
  expect(getHeard('data')).toEqual([...values, atEnd]);
  expect(getHeard('ui').at(-1)).toEqual({ scormtype, state: 'completed', success: true, score: '80' });
});

test.each([
  // Who has set no status has finished it by finishing.
  [{}, 'completed', 'completed'],
  [{ 'cmi.core.exit': 'suspend' }, 'incomplete', 'incomplete'],
  [{ 'cmi.core.lesson_status': 'completed', 'cmi.core.score.raw': '60' }, 'failed', 'failed'],
  // The test goes on at the next visit.
  [{ 'cmi.core.lesson_status': 'incomplete', 'cmi.core.score.raw': '25' }, 'incomplete', 'incomplete'],
])('a package that finishes with %j is %s', (values, status, state) => {
  const { call, getHeard } = openPlayer();
  call('LMSInitialize', '');
  for (const value of Object.entries(values)) call('LMSSetValue', ...value);
  call('LMSFinish', '');
  expect(Object.assign({}, ...getHeard('data'))).toMatchObject({ 'cmi.core.lesson_status': status });
  expect(getHeard('ui').at(-1)).toMatchObject({ state, success: false });
});

test('a package finds the lists that it has left, however long', () => {
  const initialData: CmiMap = {};
  for (let index = 11; index >= 0; index -= 1) {
    initialData[`cmi.interactions.${index}.correct_responses.0.pattern`] = 'a';
    initialData[`cmi.interactions.${index}.type`] = 'choice';
    initialData[`cmi.interactions.${index}.id`] = `question-${index}`;
  }
  const { call } = openPlayer({ initialData });
  call('Initialize', '');
  expect(call('GetValue', 'cmi.interactions._count')).toBe('12');
  expect(call('GetValue', 'cmi.interactions.11.correct_responses.0.pattern')).toBe('a');
});

test('whoever leaves a package that never finishes keeps the time', () => {
  const { call, getHeard, leave } = openPlayer({ initialData: { 'cmi.core.total_time': '00:10:00' } });
  call('LMSInitialize', '');
  leave();
  expect(getHeard('data')).toEqual([
    { 'cmi.core.lesson_status': 'incomplete', 'cmi.core.total_time': expect.stringMatching(/^00:10:0\d(\.\d+)?$/) },
  ]);
});

test('a package has the time in which the page showed, without the night in which the device slept', () => {
  jest.useFakeTimers();
  const showPage = (value: string) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, value });
    document.dispatchEvent(new Event('visibilitychange'));
  };
  try {
    const { call, getHeard, leave } = openPlayer();
    call('LMSInitialize', '');
    jest.advanceTimersByTime(90_500);
    showPage('hidden');
    jest.advanceTimersByTime(600_000);
    showPage('visible');
    jest.advanceTimersByTime(9500);

    const now = performance.now();
    jest.spyOn(performance, 'now').mockReturnValue(now + 8 * 3_600_000);
    leave();
    expect(getHeard('data').at(-1)).toMatchObject({ 'cmi.core.total_time': '00:02:10' });
    expect(jest.getTimerCount()).toBe(0);
  } finally {
    jest.restoreAllMocks();
    jest.useRealTimers();
  }
});
