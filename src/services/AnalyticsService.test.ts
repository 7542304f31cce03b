import { AnalyticsService } from './AnalyticsService';

test('an event reaches every receiver, whatever another one does', () => {
  const report = jest.spyOn(console, 'error').mockReturnValue();
  const receive = jest.fn();
  AnalyticsService.addReceiver(() => {
    throw new Error('full');
  });
  const remove = AnalyticsService.addReceiver(receive);

  AnalyticsService.logEvent('BoostStarted', { id: 3 });
  remove();
  AnalyticsService.logEvent('BoostFinished');
  expect(receive.mock.calls).toEqual([['BoostStarted', { id: 3 }]]);
  expect(report).toHaveBeenCalledWith('Error while tracking the event BoostStarted', { id: 3 }, 'full');
});
