import { createSheet } from './createSheet';

type Sheet = ReturnType<typeof createSheet>;
type Command = 'show' | 'hide' | 'close' | 'turn';

/** What happens, and in which millisecond, when the commands come in theirs. */
function play(kind: 'box' | 'sheet', commands: Record<number, Command>): string {
  jest.useFakeTimers({ now: 0 });
  const events: string[] = [];
  const note = (event: string) => events.push(`${Date.now()} ${event}`);
  const sheet: Sheet = createSheet({
    opensAtOnce: kind === 'box',
    onChangeVisible: (isVisible) => note(isVisible ? 'shown' : 'gone'),
    onClosing: () => {
      note('closing');
      if (kind === 'sheet') sheet.hide();
    },
  });
  let state = sheet.get();
  sheet.subscribe(() => {
    if (sheet.get() !== state) note(sheet.get());
    state = sheet.get();
  });
  for (const [time, command] of Object.entries(commands)) setTimeout(() => sheet[command](), Number(time));
  jest.runAllTimers();
  return events.join(', ');
}

const SHEET_OPENS = '0 closed, 0 shown, 200 open';
const BOX_OPENS = '0 open, 0 shown';

test.each<[string, ...Parameters<typeof play>, string]>([
  [
    'a sheet goes whoever closes it',
    'sheet',
    { 0: 'show', 1000: 'close' },
    `${SHEET_OPENS}, 1000 closed, 1000 closing, 1200 hidden, 1200 gone`,
  ],
  [
    'it goes once, however often it is told',
    'sheet',
    { 0: 'show', 1000: 'hide', 1100: 'hide', 2000: 'hide' },
    `${SHEET_OPENS}, 1000 closed, 1000 closing, 1300 hidden, 1300 gone`,
  ],
  [
    'it stays when it is shown again in time',
    'sheet',
    { 0: 'show', 1000: 'hide', 1100: 'show' },
    `${SHEET_OPENS}, 1000 closed, 1000 closing, 1100 shown, 1300 open`,
  ],
  [
    'a box that the user closes stays drawn, and opens again',
    'box',
    { 0: 'show', 100: 'close', 1000: 'show' },
    `${BOX_OPENS}, 100 closed, 100 closing, 1000 shown, 1200 open`,
  ],
  [
    'it says once that it closes',
    'box',
    { 0: 'show', 500: 'close', 1000: 'hide' },
    `${BOX_OPENS}, 500 closed, 500 closing, 1200 hidden, 1200 gone`,
  ],
  [
    'it goes after a turn of the screen',
    'box',
    { 0: 'show', 500: 'turn' },
    `${BOX_OPENS}, 1500 closed, 1500 closing, 1700 hidden, 1700 gone`,
  ],
  [
    'even when the user has closed it before',
    'box',
    { 0: 'show', 500: 'close', 1000: 'turn' },
    `${BOX_OPENS}, 500 closed, 500 closing, 2200 hidden, 2200 gone`,
  ],
  [
    'one that was opened anew since the turn does not',
    'box',
    { 0: 'show', 500: 'turn', 600: 'hide', 700: 'show', 750: 'turn' },
    `${BOX_OPENS}, 600 closed, 600 closing, 700 shown, 900 open`,
  ],
])('%s', (_name, kind, commands, events) => expect(play(kind, commands)).toBe(events));
