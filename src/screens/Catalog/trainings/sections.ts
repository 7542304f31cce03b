import { trainingCatalogGenerator } from '@/modules/catalog/selectors';

/** The short lists above the whole catalogue, from top to bottom. */
export const SECTIONS = [
  {
    type: 'userRecommendations',
    title: 'selected_for_you',
    testID: 'component_catalog_training_list_horizontal_user_recommendations',
    cardsSelector: trainingCatalogGenerator('userRecommendations', true),
  },
  {
    type: 'recommendedTrainings',
    title: 'recommended_trainings',
    testID: 'component_catalog_training_list_horizontal_recommended_trainings',
    cardsSelector: trainingCatalogGenerator('recommendedTrainings', true),
  },
  {
    type: 'newTrainings',
    title: 'new_trainings',
    testID: 'component_catalog_training_list_horizontal_new_trainings',
    cardsSelector: trainingCatalogGenerator('newTrainings', true),
  },
  {
    type: 'myFavorites',
    title: 'favorites',
    testID: 'component_catalog_training_list_horizontal_favorites',
    cardsSelector: trainingCatalogGenerator('myFavorites', true),
  },
  {
    type: 'myGroupsTrainings',
    title: 'followed_by_my_groups',
    testID: 'component_catalog_training_list_horizontal_my_groups_trainings',
    cardsSelector: trainingCatalogGenerator('myGroupsTrainings', true),
  },
] as const;

export type Section = (typeof SECTIONS)[number];
