import { StyleSheet, View } from 'react-native';
import { OfflineStepCard } from '@/components/courses/OfflineStepCard/OfflineStepCard';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { type IconName, OUTLINES } from '@/theme/icons/names';
import { doNothing } from '@/utils/doNothing';

const STATUSES = {
  Success: 'success',
  Failed: 'failed',
  Pending: 'pending',
  Fails: 'fails',
  Done: 'done',
  Correct: 'correct',
  Incorrect: 'incorrect',
};

/** What is being typed is no icon yet. */
const toIconName = (typed: string): IconName => (isIconName(typed) ? typed : ICON);
const isIconName = (name: string): name is IconName => OUTLINES.has(name);
const ICON = 'fa-solid fa-file';

const styles = StyleSheet.create({ room: { width: '100%', height: 90 } });

const group: StoryGroup = {
  name: 'OfflineStepCard',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      render: () => {
        const { text, boolean, select } = useKnobs();
        return (
          <View style={styles.room}>
            <OfflineStepCard
              title={text('Title', 'Training Boost')}
              subtitle={text('Subtitle', 'Subtitle Boost')}
              stepIconName={toIconName(text('Step icon name', ICON))}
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
