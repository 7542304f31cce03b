import { createLaunchScript } from './launchScript';

/** Runs the script as a page does. The result is what the page's own function gets, and what the app is told. */
function run(script: string, runLTI: (address: string, fields: string) => void) {
  const reports: string[] = [];
  const window = { ReactNativeWebView: { postMessage: (text: string) => reports.push(text) } };
  const value = new Function('window', 'runLTI', `return eval(${JSON.stringify(script)})`)(window, runLTI);
  return { value, reports };
}

test.each(["it's", '"quoted"', 'C:\\new', 'one\ntwo\r\nthree', 'line\u2028page\u2029end', '</script>', '$&`'])(
  '%j reaches the page unchanged',
  (value) => {
    const runLTI = jest.fn();
    const script = createLaunchScript(`https://tool.example/?a=${value}`, { value, [value]: '' });
    // Some systems take them for the end of a line, also within a text.
    expect(script).not.toMatch(/[\u2028\u2029]/);
    expect(run(script, runLTI)).toEqual({ value: true, reports: ['{"success":true}'] });
    const [[address, fields]] = runLTI.mock.calls;
    expect(address).toBe(`https://tool.example/?a=${value}`);
    expect(JSON.parse(fields)).toEqual({ value, [value]: '' });
  },
);

test('a launch that fails is reported', () => {
  const fail = () => {
    throw new Error('No form');
  };
  expect(run(createLaunchScript('https://tool.example', {}), fail)).toEqual({
    value: true,
    reports: ['{"success":false,"message":"No form"}'],
  });
});
