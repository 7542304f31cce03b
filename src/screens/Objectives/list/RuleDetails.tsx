import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import type { ObjectiveRule } from '@/modules/objectives/answers';
import type { ObjectiveRuleDetails } from '@/modules/objectives/cards';
import { RULES_QUERY_PARAMS } from '@/modules/objectives/constants';
import type { ObjectivesKind } from '@/modules/objectives/types';
import { Metrics } from '@/theme/Metrics';
import { PerimeterRow } from './PerimeterRow';

interface RuleDetailsProps {
  details: ObjectiveRuleDetails;
  rule: string;
  /** The list that the goal stands in. */
  kind: ObjectivesKind;
}

const isKnownRule = (rule: string): rule is ObjectiveRule => RULES_QUERY_PARAMS.some((known) => known === rule);

/** The rule in one sentence. Each uses the numbers and times that it needs. */
function toSentence({ details, rule, kind }: RuleDetailsProps): string {
  if (!isKnownRule(rule)) return '';
  const { list, componentType: _, ...times } = details;
  const remainingCount = list.filter(({ completed }) => !completed).length;
  return t(`objective_rules.${kind}.${rule}`, { ...times, count: list.length, remainingCount });
}

/** What has to be done for a goal, and what of it is done. */
export const RuleDetails = (props: RuleDetailsProps) => (
  <View style={styles.block}>
    <TRStyledText type="s" useDefaultLineHeight testID="objective-card-rule">
      {toSentence(props)}
    </TRStyledText>
    <View style={styles.rows}>
      {props.details.list.map((item) => (
        <PerimeterRow key={`${item.perimeterTypeOriginal} ${item.id}`} item={item} />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  block: { gap: Metrics.GRIDx3, marginTop: Metrics.GRIDx2 },
  rows: { gap: Metrics.GRIDx3 },
});
