/*
 * Lays out a course from top to bottom: header, deadline, tabs. It reads the header data and the
 * deadline from the store by id, while the tab in view belongs to the parent, which passes the
 * position in and receives changes through onChange.
 */
import { useDispatch } from 'react-redux';
import { TRDeadlineStatus } from '@/components/courses/TRDeadlineStatus/TRDeadlineStatus';
import { TRTrainingHeader } from '@/components/courses/TRTrainingHeader/TRTrainingHeader';
import { useIsConnected } from '@/modules/connection/selectors';
import { goToNextStep } from '@/modules/trainings/actions';
import { trainingDeadlineGenerator, trainingHeaderGenerator } from '@/modules/trainings/selectors';
import { TrainingTabs } from './TrainingTabs';
import { useTrainingSelector } from './useTrainingSelector';
import { useTrainingTour } from './useTrainingTour';

interface TrainingPageProps {
  trainingId: number;
  /** Of the tab in view. */
  position: number;
  onChange: (position: number) => void;
}

/** A course that is held here. */
export function TrainingPage({ trainingId, position, onChange }: TrainingPageProps) {
  const dispatch = useDispatch();
  const header = useTrainingSelector(trainingHeaderGenerator, trainingId);
  const deadline = useTrainingSelector(trainingDeadlineGenerator, trainingId);
  const isConnected = useIsConnected();
  // The comparison with false matters: while the header has no data yet, the result is undefined,
  // and the tour must not count the course as unfinished. The header takes its own zone, and the
  // remaining ones travel on to the tabs.
  const { headerTourGuideProps, ...tabZones } = useTrainingTour(header?.isFinished === false);

  return (
    <>
      <TRTrainingHeader
        trainingData={header}
        isConnected={isConnected}
        goToNextStep={() => dispatch(goToNextStep(trainingId))}
        headerTourGuideProps={headerTourGuideProps}
        testID="training-header"
      />
      <TRDeadlineStatus deadlineDate={deadline} removeBorderRadius testID="training-view" />
      <TrainingTabs trainingId={trainingId} position={position} onChange={onChange} {...tabZones} />
    </>
  );
}
