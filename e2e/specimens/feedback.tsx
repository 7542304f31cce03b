/*
 * Lets four questionnaires be opened by hand and lists the analytics events handed to a receiver.
 * Each Host holds the visibility and tester flag of one questionnaire, while Reports, a separate
 * variant, subscribes to AnalyticsService. The two share no state.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import {
  TRBoostFeedback,
  TRCommunityFeedback,
  TRHomeGlobalFeedback,
  TRTrainingTrainingFeedback,
} from '@/components/feedback/questionnaires/questionnaires';
import type { QuestionnaireProps } from '@/components/feedback/questionnaires/types';
import type { StoryGroup } from '@/playground/types';
import { AnalyticsService } from '@/services/AnalyticsService';

interface HostProps {
  Questionnaire: ComponentType<QuestionnaireProps>;
  name: string;
}

/** Opens a questionnaire, and tells what it reports. */
function Host({ Questionnaire, name }: HostProps) {
  const [isShown, setShown] = useState(false);
  // Held per Host, so accepting in one questionnaire leaves the offer in the others. It stays true
  // until the Host unmounts.
  const [isTester, setTester] = useState(false);
  return (
    <View style={styles.host}>
      <TRButton text={name} onPress={() => setShown(true)} />
      {isTester && <TRStyledText>{`${name}: a new tester`}</TRStyledText>}
      <Questionnaire
        show={isShown}
        onClose={() => setShown(false)}
        showBetaTester={!isTester}
        updateBetaTesterAction={() => setTester(true)}
      />
    </View>
  );
}

function Reports() {
  // Holds one JSON text per event. The options are spread last, so an option called name or
  // properties would replace the event's own.
  const [reports, setReports] = useState<string[]>([]);
  // Registers one receiver per mount, which is why it appends through the updater: a captured list
  // would stay empty. React takes what addReceiver returns as the cleanup, so braces added here
  // need an explicit return.
  useEffect(
    () =>
      AnalyticsService.addReceiver((name, properties, options) =>
        setReports((former) => [...former, JSON.stringify({ name, properties, ...options })]),
      ),
    [],
  );
  return reports.map((report, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the same can be reported twice.
    <TRStyledText key={index} testID="report">
      {report}
    </TRStyledText>
  ));
}

const group: StoryGroup = {
  name: 'Feedback',
  variants: [
    {
      name: 'questionnaires',
      render: () => (
        <>
          <Host name="Global" Questionnaire={TRHomeGlobalFeedback} />
          <Host name="Community" Questionnaire={TRCommunityFeedback} />
          <Host name="Boost" Questionnaire={TRBoostFeedback} />
          <Host name="Training" Questionnaire={TRTrainingTrainingFeedback} />
        </>
      ),
    },
    { name: 'what they report', render: () => <Reports /> },
  ],
};

export default group;

const styles = StyleSheet.create({ host: { marginBottom: 12 } });
