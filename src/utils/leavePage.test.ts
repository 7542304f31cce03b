import { holdPage, leavePage } from './leavePage';

test('whoever leaves is asked by the page in view, and then by those beneath it', () => {
  const asked: string[] = [];
  let goOn = () => {};
  const hold = (name: string) =>
    holdPage((navigate) => {
      asked.push(name);
      goOn = navigate;
    });
  const arrive = () => void asked.push('other page');
  const ends = [hold('boost'), hold('step')];
  leavePage(arrive);
  expect(asked).toEqual(['step']);
  goOn();
  expect(asked).toEqual(['step', 'boost']);
  goOn();
  for (const end of ends) end();
  leavePage(arrive);
  expect(asked).toEqual(['step', 'boost', 'other page', 'other page']);
});
