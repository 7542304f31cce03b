import { useEffect, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { TRHomeFiltersDialog } from '@/components/filters/TRHomeFiltersDialog/TRHomeFiltersDialog';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { t } from '@/i18n/i18n';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { checkDownloadSteps } from '@/modules/steps/actions';
import { FLAGS } from '@/modules/steps/constants';
import { areSameCourses, downloadedCoursesSelector } from '@/modules/steps/selectors/downloads';
import { stepsOfflineListSelector } from '@/modules/steps/selectors/offline';
import type { MyTrainingsFiltersValue } from '@/modules/trainings/types';
import { useKeyboard } from '@/platform/keyboard';
import { EVENTS } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useCheck, useIsChecking } from './availability';
import { CoursesList } from './CoursesList';
import { CoursesSkeleton } from './CoursesSkeleton';
import { NothingDownloaded } from './NothingDownloaded';
import { coursesTabIndexSelector, hasFiltersSelector } from './selectors';

/** The filters last as long as the tab does, also while another screen covers it. */
function useOwnFilters() {
  const dispatch = useDispatch();
  useEffect(() => {
    const clear = () => void dispatch(storeSelectedFilters(FilterTypes.download_courses));
    clear();
    return clear;
  }, [dispatch]);
}

/** The courses of which something is on the device. */
export function CoursesTab() {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const { closeKeyboard } = useKeyboard();
  const courses = useSelector(downloadedCoursesSelector, areSameCourses);
  const hasFilters = useSelector(hasFiltersSelector);
  const isChecking = useIsChecking(FLAGS.CHECK_DOWNLOADED_STEPS_LOADING);
  const [isFiltering, setFiltering] = useState(false);
  const isEmpty = courses.length === 0 && !hasFilters;
  const isAsked = useCheck(() => {
    const stepIds = stepsOfflineListSelector(getState()).map(({ id }) => id);
    if (stepIds.length > 0) dispatch(checkDownloadSteps(stepIds));
  });
  useOwnFilters();

  useAppEvent(EVENTS.SHOW_DOWNLOAD_COURSES_DIALOG, () => {
    if (!isEmpty) setFiltering(true);
  });
  const hideFilters = () => {
    setFiltering(false);
    closeKeyboard();
  };
  const applyFilters = (filters: MyTrainingsFiltersValue) => {
    hideFilters();
    dispatch(storeSelectedFilters(FilterTypes.download_courses, { ...filters }));
  };

  // The list would be drawn in vain, for the skeleton to take its place at once.
  if (!isAsked) return null;
  if (isEmpty) {
    return (
      <NothingDownloaded
        text={t('downloads.empty_courses')}
        subtext={t('downloads.empty_courses_subtitle')}
        textButton={t('downloads.go_to_my_courses')}
        onPress={() =>
          NavigationService.navigate('MyTrainings', { initialTabIndex: coursesTabIndexSelector(getState()) })
        }
        buttonTestID="downloads_empty_courses_button"
      />
    );
  }
  if (isChecking) return <CoursesSkeleton />;
  return (
    <>
      <CoursesList courses={courses} hasFilters={hasFilters} />
      {isFiltering && (
        <TRHomeFiltersDialog
          isFromMyDownloads
          filterType={FilterTypes.download_courses}
          onDismiss={hideFilters}
          onApplyFilters={applyFilters}
        />
      )}
    </>
  );
}
