import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import type { SortableProposition } from '../../toolkit/matching';
import type { AnsweredProposition, FixedProposition, ItemDisplay } from '../../toolkit/types';
import { Proposition } from './Proposition';
import { rowStyles } from './rows';

interface MatchingPropositionsProps {
  fixedProposition: FixedProposition[];
  sortableProposition: SortableProposition[];
  answeredProposition: AnsweredProposition[];
  display: ItemDisplay;
}

/** After the answer: what the learner has put into the rows, or what belongs there. */
export const MatchingPropositions = ({
  fixedProposition,
  sortableProposition,
  answeredProposition,
  display,
}: MatchingPropositionsProps) => (
  <View style={rowStyles.column}>
    {!display.correction && (
      <TRStyledText isDomoscio type="bold" color="#103F4B" role="heading" style={styles.heading}>
        {t('domoscio.learning_session_result.correction')}
      </TRStyledText>
    )}
    {fixedProposition.map((proposition, index) => (
      <Proposition
        key={proposition.id}
        proposition={proposition}
        cibling={index}
        sortableProposition={sortableProposition}
        answer={answeredProposition[index]}
        display={display}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({ heading: { position: 'absolute', top: -25, end: 0 } });
