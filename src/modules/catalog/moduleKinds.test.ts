import { formatDates, getModuleIllustration, getPhysicalModuleType } from './moduleKinds';

test.each([
  [2, 0, 'remote'],
  [0, 1, 'physical'],
  [1, 1, 'physical_remote'],
  [0, 0, 'physical_remote'],
])('a module with %d virtual sessions and %d in a room is "%s"', (virtual, inPerson, type) => {
  expect(getPhysicalModuleType(virtual, inPerson)).toBe(type);
});

test('each kind of module has a picture of its own', () => {
  const kinds = ['physical', 'remote', 'physical_remote'];
  const pictures = [getModuleIllustration('online'), ...kinds.map((kind) => getModuleIllustration('physical', kind))];
  expect(new Set(pictures).size).toBe(4);
  expect(getModuleIllustration('physical')).toBe(pictures[3]);
});

test('the dates of a session stand on two lines, both marked', () => {
  expect(formatDates('2026-03-09 09:00', '2026-03-11 17:30')).toBe(
    '**bold**09/03/2026, 09h00**bold**\n to **bold**11/03/2026, 17h30**bold**',
  );
});
