import { buildCalendarFile } from './calendarFile';

const START = { title: 'Evacuation drill', startDate: '2024-05-03T07:00:00.000Z', timeZone: 'Europe/Paris' };
const NOW = new Date('2024-04-01T10:20:30.400Z');

test('an event keeps its digits and is one that every program can tell from others', () => {
  const event = { ...START, endDate: '2024-05-03T15:30:00.000Z', location: 'Porto - Room 3' };
  const [file, other] = [buildCalendarFile(event, NOW), buildCalendarFile(event, NOW)];
  const lines = file.split('\r\n');
  expect(lines).toEqual(
    expect.arrayContaining([
      'DTSTAMP:20240401T102030Z',
      'DTSTART:20240503T070000Z',
      'DTEND:20240503T153000Z',
      'SUMMARY:Evacuation drill',
      'LOCATION:Porto - Room 3',
    ]),
  );
  expect(lines.at(-1)).toBe('');
  expect(other).not.toBe(file);
});

test('a text of any length and signs comes back as it was', () => {
  const title = `a\\b; c, d\r\n${'é👩‍🚒'.repeat(40)}`;
  const file = buildCalendarFile({ ...START, title }, NOW);
  for (const line of file.split('\r\n')) expect(Buffer.byteLength(line)).toBeLessThanOrEqual(75);
  expect(file).not.toContain('\uFFFD');
  const unfolded = file.replaceAll('\r\n ', '').split('\r\n');
  expect(unfolded).toContain(`SUMMARY:a\\\\b\\; c\\, d\\n${'é👩‍🚒'.repeat(40)}`);
  expect(unfolded.join()).not.toMatch(/LOCATION|DTEND/);
});

test('without a start there is no file', () => {
  expect(() => buildCalendarFile({ ...START, startDate: undefined }, NOW)).toThrow('start');
});
