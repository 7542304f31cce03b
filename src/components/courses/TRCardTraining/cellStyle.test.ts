import { getCardTrainingStyleForMainLists } from './cellStyle';

const cellsOf = (dataLength: number, ...list: [isLandscape: boolean, numColumns: number, alwaysUseColumns?: boolean]) =>
  Array.from({ length: dataLength }, (_, index) => getCardTrainingStyleForMainLists(index, dataLength, ...list));

test.each([
  { name: 'an upright list', cells: cellsOf(2, false, 3), styles: [{ flex: 1 }, { flex: 1 }] },
  { name: 'one column', cells: cellsOf(1, false, 1, true), styles: [{ flex: 1, marginHorizontal: 16 }] },
  { name: 'two columns with one cell', cells: cellsOf(1, true, 2), styles: [{ flex: 1 }] },
  { name: 'the same in the catalogue', cells: cellsOf(1, true, 2, true), styles: [{ flex: 0.5 }] },
  {
    name: 'two columns',
    cells: cellsOf(3, true, 2),
    styles: [
      { flex: 1, marginEnd: 4 },
      { flex: 1, marginStart: 4 },
      { flex: 0.5, marginEnd: 8 },
    ],
  },
  {
    name: 'three columns with two cells left over',
    cells: cellsOf(5, true, 3),
    styles: [
      { flex: 1, marginEnd: 4 },
      { flex: 1, marginEnd: 4 },
      { flex: 1 },
      { flex: 1 / 3, marginEnd: 4 },
      { flex: 1 / 3, marginEnd: 4 },
    ],
  },
  {
    name: 'three columns with one left over',
    cells: cellsOf(4, true, 3).slice(3),
    styles: [{ flex: 1 / 3, marginEnd: 8 }],
  },
])('$name', ({ cells, styles }) => {
  expect(cells).toEqual(styles);
});
