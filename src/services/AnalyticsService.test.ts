import { AnalyticsService } from './AnalyticsService';

const receive = jest.fn();

test('an event reaches every receiver, whatever another one does', () => {
  const report = jest.spyOn(console, 'error').mockReturnValue();
  AnalyticsService.addReceiver(() => {
    throw new Error('full');
  });
  const remove = AnalyticsService.addReceiver(receive);

  AnalyticsService.logEvent('BoostStarted', { id: 3 });
  remove();
  AnalyticsService.logEvent('BoostFinished');
  expect(receive.mock.calls).toEqual([['BoostStarted', { id: 3 }, undefined]]);
  expect(report).toHaveBeenCalledWith('Error while tracking the event BoostStarted', { id: 3 }, 'full');
});

test.each([
  [{ title: 'First aid', id: 5 }, { id: 5 }],
  [{ title: 'First aid' }, undefined],
  [undefined, undefined],
])('the parameters %j of a route are reported as %j', (params, properties) => {
  const remove = AnalyticsService.addReceiver(receive);
  AnalyticsService.logNavigationEvent({ routeName: 'Training', params });
  remove();
  expect(receive).toHaveBeenLastCalledWith('NavigateToTraining', properties, undefined);
});
