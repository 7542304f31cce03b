export const MODEL_GENERAL = 'general';
export const MODEL_FEEDBACK = 'feedback';
export const MODEL_PRODUCT_TOUR = 'product_tour';

export const ACTION_VIEWED = 'viewed';
export const ACTION_STARTED = 'started';
export const ACTION_SUBSCRIBED = 'subscribed';
export const ACTION_FINISHED = 'finished';

export const FEEDBACK_TARGETS = {
  TARGET_LEARNER_SESSION: 'learner_session',
  TARGET_LEARNER_COURSE: 'learner_course',
  TARGET_LEARNER_COMMUNITY: 'learner_community',
  TARGET_FEEDBACK_GLOBAL_SATISFACTION: 'feedback_global_satisfaction',
  TARGET_FEEDBACK_TRAINING: 'feedback_training',
  TARGET_FEEDBACK_CATALOG: 'feedback_catalog',
  TARGET_FEEDBACK_COMMUNITY: 'feedback_community',
  TARGET_FEEDBACK_BOOST: 'feedback_boost_main',
} as const;

export const PRODUCT_TOUR_TARGETS = {
  DASHBOARD_NAVBAR: 'product_tour_dashboard_navbar',
  UP_COMMING_SEESION: 'product_tour_dashboard_upcoming_session',
  COURSE: 'product_tour_training',
  TRAINING_SECTION: 'product_tour_dashboard_training',
  TRAINING_PATH_SECTION: 'product_tour_dashboard_learning_path',
  GOAL_SECTION: 'product_tour_dashboard_goal',
  COMMUNITY: 'product_tour_community',
  QUIZ_NAVIGATION: 'product_tour_quiz_navigation',
  QUIZ_END: 'product_tour_quiz_end',
  CATALOG: 'product_tour_catalogue_list',
  GOALS: 'product_tour_goal_page',
  RESOURCES_TAB: 'product_tour_resources_tab',
  RESOURCES: 'product_tour_resources',
  BOOST_MAIN: 'product_tour_boost_main',
  MY_DOWNLOADS_MAIN: 'product_tour_my_downloads_main',
  MY_NOTIFICATIONS_MAIN: 'product_tour_my_notifications_main',
  ZOOM_TEXT_STEP: 'product_tour_zoom_text_step',
} as const;

export const GENERAL_TARGETS = {
  BETA_TESTER: 'beta_tester',
  BOOST_ONBOARDING: 'boost_onboarding',
  MY_LEARNING_PAGE: 'my_learning_page',
  MY_DOWNLOADS_LEARNING_PAGE: 'my_downloads_learning_page',
} as const;

/** After so many sessions or visits the learner is asked for an opinion. For boosts see `TOTAL_FINISHED_BOOST_FEEDBACK`. */
export const TIMES_NUMBER = { LEARNER_SESSION: 10, LEARNER_COMMUNITY: 5 };

export const ENTITY = { actionHistory: 'actionhistory' };
