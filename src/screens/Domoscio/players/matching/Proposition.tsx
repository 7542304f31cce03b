import { View } from 'react-native';
import { speakMark } from '@/components/questions/spokenMarks';
import { highContrast } from '@/platform/highContrast';
import { contentDisplayColors } from '../../toolkit/displayColors';
import { getPropositionColorsByDisplay, type SortableProposition } from '../../toolkit/matching';
import { domToolkit } from '../../toolkit/styles/domToolkit';
import type { AnsweredProposition, FixedProposition, ItemDisplay } from '../../toolkit/types';
import { speakLabel } from '../labels';
import { Label } from './Label';
import { rowStyles } from './rows';

interface PropositionProps {
  /** What the row belongs to. */
  proposition: FixedProposition;
  /** The row's place. */
  cibling: number;
  sortableProposition: SortableProposition[];
  /** None where the question was left out. */
  answer?: AnsweredProposition;
  display: ItemDisplay;
}

const colors = contentDisplayColors(domToolkit);

const NO_ANSWER: AnsweredProposition = {};

export function Proposition({
  proposition,
  cibling,
  sortableProposition,
  answer = NO_ANSWER,
  display,
}: PropositionProps) {
  const expected = sortableProposition.find(({ match_id }) => match_id === proposition.id);
  const { label } = (display.correction ? answer : expected) ?? NO_ANSWER;
  const { background, border } = getPropositionColorsByDisplay(colors, { proposition: answer, display });
  const mark = answer.right ? 'right' : 'wrong';
  const pair = [speakLabel(proposition.label, cibling), label === undefined ? '' : speakLabel(label, cibling)];
  return (
    <View
      accessible
      role="img"
      aria-label={speakMark(pair.filter(Boolean).join(', '), display.correction ? mark : 'correction')}
      style={[
        rowStyles.card,
        display.correction && [background, border],
        display.correction && answer.right && highContrast.hiddenEdge,
      ]}
      testID={`proposition-${cibling}`}
    >
      <Label html={label} />
    </View>
  );
}
