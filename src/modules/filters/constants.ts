/** The lists that can be filtered. */
export const FilterTypes = {
  download_courses: 'my_downloads_courses',
  download_resources: 'my_downloads_resources',
  recommendedTrainings: 'recommendedTrainings',
  userRecommendations: 'userRecommendations',
  myFavorites: 'myFavorites',
  newTrainings: 'newTrainings',
  myGroupsTrainings: 'myGroupsTrainings',
  trainings: 'trainings',
  trainingsByProgress: 'trainingsByProgress',
  trainingPaths: 'trainingPaths',
} as const;
