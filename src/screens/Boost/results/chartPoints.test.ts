import { getChartDataFormatted } from './chartPoints';

const badge = () => null;
const CROWN = {
  hideDataPoint: false,
  dataPointLabelComponent: badge,
  dataPointLabelShiftY: -30,
  dataPointLabelShiftX: 7,
  highestValue: true,
};

test('the latest of the best scores has the crown, the last try a dot', () => {
  expect(getChartDataFormatted([40, 80, 80, 60], badge)).toEqual([
    { value: 40, hideDataPoint: true },
    { value: 80, hideDataPoint: true },
    { value: 80, ...CROWN },
    { value: 60 },
  ]);
  expect(getChartDataFormatted([50, 50], badge)).toEqual([
    { value: 50, hideDataPoint: true },
    { value: 50, ...CROWN },
  ]);
  expect(getChartDataFormatted(undefined, badge)).toEqual([]);
});
