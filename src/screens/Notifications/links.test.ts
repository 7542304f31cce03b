import { LinkingService } from '@/services/linking/LinkingService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { handleNotificationNavigation, handleUrlId } from './links';

const LINK = 'https://a.example/training/view/101';

test.each([
  ['https://a.example/admin/users/42/edit', 42],
  ['https://a.example/trainings/subscriptions/57', 57],
  ['https://a.example/trainings/subscriptions/new', undefined],
  ['https://a.example/trainings', undefined],
  ['', undefined],
])('"%s" is about %p', (href, id) => {
  expect(handleUrlId(href)).toBe(id);
});

test.each([
  [203, '{"trainingIds":[101,103]}', [101, 103]],
  [203, '{"trainingIds":[103]}', undefined],
  [203, '{"trainingIds":7}', undefined],
  [203, 'null', undefined],
  [203, 'no JSON', undefined],
  [203, null, undefined],
  [12, '{"trainingIds":[101,103]}', undefined],
])('a notification of the kind %p with %p leads to the courses %j, or else to its link', (kind, data, trainingIds) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue();
  handleNotificationNavigation(kind, data, LINK);
  expect(navigate.mock.calls).toEqual(trainingIds ? [['MyTrainingsReminder', { trainingIds }]] : []);
  expect(openUrl.mock.calls).toEqual(trainingIds ? [] : [[LINK]]);
  jest.restoreAllMocks();
});
