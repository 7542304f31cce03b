/*
 * Fills boost's home when there is nothing to boost, and offers a button that leads to the
 * learner's courses.
 */
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { NavigationService } from '@/utils/navigation/NavigationService';

/**
 * Defined once outside the component, so the button gets the same function at every render.
 */
const openCourses = () => NavigationService.navigate('MyTrainings', { initialTabIndex: 0 });

/** Nobody can repeat what was never answered. */
export const BoostEmptyContent = () => (
  <TREmptyContent
    iconName="fa-solid fa-bolt"
    text={t('no_course_to_boost_yet')}
    subtext={t('finish_one_quiz_to_access_boost')}
    showButton
    textButton={t('back_to_my_courses')}
    onPress={openCourses}
    testID="boost-empty-content-container"
  />
);
