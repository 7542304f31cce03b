import { reloadAppAsync } from 'expo';
import type { ReactElement } from 'react';
import { Alert } from 'react-native';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { setCurrent } from '@/store/current';
import { ExceptionHandler } from './ExceptionHandler';

jest.mock('expo', () => ({ reloadAppAsync: jest.fn() }));

const page = new EventTarget();
const addEventListener = jest.fn(page.addEventListener.bind(page));
Object.assign(globalThis, { addEventListener });
const happen = (name: string, details: object) => page.dispatchEvent(Object.assign(new Event(name), details));

let tree: ReactTestRenderer | undefined;

const draw = (content: ReactElement) =>
  act(() => {
    const handler = <ExceptionHandler>{content}</ExceptionHandler>;
    if (tree) tree.update(handler);
    else tree = create(handler);
  });

const Fine = () => null;

function Broken(): never {
  throw new Error('while drawing');
}

test('a fatal error is reported, shows one alert however many follow, and the restart does not wait for ever', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(console, 'error').mockReturnValue();
  const show = jest.spyOn(Alert, 'alert').mockReturnValue();
  const start = jest.spyOn(CrashReportService, 'init').mockReturnValue();
  const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
  const capture = jest.spyOn(CrashReportService, 'captureException').mockReturnValue();
  setCurrent({
    persistor: {
      restored: Promise.resolve(),
      flush: () => new Promise(() => undefined),
      refresh: async () => undefined,
      peek: () => undefined,
      add: () => async () => undefined,
    },
  });

  // Drawing again installs nothing again.
  draw(<Fine />);
  expect(addEventListener).toHaveBeenCalledTimes(2);
  draw(<Fine key="again" />);
  expect(addEventListener).toHaveBeenCalledTimes(2);

  happen('unhandledrejection', { reason: new Error('y') });
  expect(start).not.toHaveBeenCalled();
  expect(logEvent).not.toHaveBeenCalled();
  expect(show).not.toHaveBeenCalled();

  // What breaks the drawing is thrown again outside it, where it is an uncaught error like any other.
  draw(<Broken />);
  expect(() => jest.runAllTimers()).toThrow('while drawing');
  happen('error', { error: new Error('while drawing') });
  happen('error', { error: new Error('another') });

  expect(capture.mock.calls.flat()).toEqual([new Error('y'), new Error('while drawing'), new Error('another')]);
  expect(start).toHaveBeenCalled();
  expect(logEvent).toHaveBeenCalledWith('HandledAppCrash');
  expect(show).toHaveBeenCalledTimes(1);
  const [title, , buttons = []] = show.mock.calls[0] ?? [];
  expect([title, buttons.map(({ text }) => text)]).toEqual(['Unexpected error occurred', ['Restart']]);

  buttons[0]?.onPress?.();
  await jest.advanceTimersByTimeAsync(1999);
  expect(reloadAppAsync).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(reloadAppAsync).toHaveBeenCalled();
});
