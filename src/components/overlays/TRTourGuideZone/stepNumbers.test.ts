import { getCatalogTourStepsOrder, getNumberOfStepsAccordingToAvailableData } from './stepNumbers';

test('only what is there has a number', () => {
  const tabs = [
    { key: 'Home', isAvailable: true },
    { key: 'Forum', isAvailable: false },
    { key: 'ProfileTabs', isAvailable: true },
  ];
  expect(getNumberOfStepsAccordingToAvailableData(tabs)).toEqual({ Home: 1, ProfileTabs: 2 });
  expect(getNumberOfStepsAccordingToAvailableData(tabs, 2)).toEqual({ Home: 3, ProfileTabs: 4 });
  expect(getNumberOfStepsAccordingToAvailableData(null)).toEqual({});
  expect(getCatalogTourStepsOrder(0, 5, 0, 2, 10)).toEqual(['newTrainings', 'myFavorites', 'trainings']);
});
