import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { Tooltip } from './Tooltip';
import type { TooltipProps, TourStep } from './types';

const step: TourStep = { name: '1', order: 1, tourKey: 'x', text: 'Here', measure: () => () => undefined };

const props: TooltipProps = {
  tourKey: 'x',
  currentStep: step,
  isFirstStep: false,
  isLastStep: false,
  numberOfSteps: 3,
  currentStepNumber: 1,
  labels: { previous: 'Back' },
  handleNext: () => undefined,
  handlePrev: () => undefined,
  handleStop: () => undefined,
};

test.each<[string, Partial<TooltipProps>, string[]]>([
  ['the first step', { isFirstStep: true }, ['Skip', 'Next']],
  ['the next one', {}, ['Skip', 'Back', 'Next']],
  ['one whose zone says it is the last', { currentStep: { ...step, isLastStep: true } }, ['Back', 'Finish']],
])('the buttons of %s', async (_step, changed, labels) => {
  let tree: ReactTestRenderer | undefined;
  await act(async () => {
    tree = create(<Tooltip {...props} {...changed} />);
  });
  const buttons = tree?.root.findAll(
    ({ type, props }) => typeof type === 'string' && props['data-testid'] === 'TourGuideButtonText',
  );
  expect(buttons?.map(({ children }) => children[0])).toEqual(labels);
});
