/*
 * Shows the offline step card with its texts, icon, done flag and status driven by knobs, inside a
 * box of fixed height.
 */
import { StyleSheet, View } from 'react-native';
import { OfflineStepCard } from '@/components/courses/OfflineStepCard/OfflineStepCard';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import { toIconName } from '@/playground/toIconName';
import type { StoryGroup } from '@/playground/types';
import { doNothing } from '@/utils/doNothing';

/**
 * Maps the label in the select knob to the status value handed to the card.
 */
const STATUSES = {
  Success: 'success',
  Failed: 'failed',
  Pending: 'pending',
  Fails: 'fails',
  Done: 'done',
  Correct: 'correct',
  Incorrect: 'incorrect',
};

/**
 * Used twice below, as the icon knob's default text and as toIconName's second argument, so the
 * two stay the same.
 */
const ICON = 'fa-solid fa-file';

/**
 * Gives the card a definite area: full width and 90 high.
 */
const styles = StyleSheet.create({ room: { width: '100%', height: 90 } });

const group: StoryGroup = {
  name: 'OfflineStepCard',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      // Done flag and status are separate knobs, so any pairing can be tried.
      render: () => {
        const { text, boolean, select } = useKnobs();
        return (
          <View style={styles.room}>
            <OfflineStepCard
              title={text('Title', 'Training Boost')}
              subtitle={text('Subtitle', 'Subtitle Boost')}
              stepIconName={toIconName(text('Step icon name', ICON), ICON)}
              stepIsDone={boolean('Is step done?', true)}
              status={select('Status', STATUSES, STATUSES.Success)}
              disableBottomMargin
              onPress={doNothing}
            />
          </View>
        );
      },
    },
  ],
};

export default group;
