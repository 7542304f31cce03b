import { StyleSheet, View } from 'react-native';
import type { ReviewRecord } from '@/modules/memorisation/answers';
import { device } from '@/platform/device';
import { domToolkit } from '../toolkit/styles/domToolkit';
import type { ReviewGroups } from '../toolkit/timeline';
import { ActionElement } from './ActionElement';
import { ActionLoading } from './ActionLoading';

interface ActionTimelineProps {
  acceptedChallenges: ReviewRecord[];
  nextReviews?: ReviewGroups;
}

const DASHES = ['1', '2', '3', '4'];

/** One day below the other, with a line between them. */
export function ActionTimeline({ acceptedChallenges, nextReviews }: ActionTimelineProps) {
  if (!nextReviews) return <ActionLoading />;
  const days = Object.entries(nextReviews);
  return days.map(([day, reviews], index) => {
    const group = { day, reviews, acceptedChallenges };
    return (
      <View key={day} style={styles.day} testID={`domoscio-day-${index}`}>
        <View style={styles.column}>
          <ActionElement display="element" {...group} />
          {index < days.length - 1 && (
            <View style={styles.connector}>
              {DASHES.map((dash) => (
                <View key={dash} style={domToolkit.domDividerVertical} />
              ))}
            </View>
          )}
        </View>
        <View style={styles.label}>
          <ActionElement display="label" {...group} />
        </View>
      </View>
    );
  });
}

const CIRCLE = domToolkit.domButtonCircle.width;
const GAP = 50;

const styles = StyleSheet.create({
  day: { flexDirection: 'row', gap: 20 },
  column: { alignItems: 'center', width: CIRCLE },
  connector: { justifyContent: 'space-evenly', alignItems: 'center', height: GAP },
  // Beside the circle, not beside the line below it.
  label: {
    justifyContent: 'center',
    flex: device.isTablet() ? 1 : undefined,
    flexShrink: 1,
    minHeight: CIRCLE,
    height: 'auto',
    alignSelf: 'flex-start',
  },
});
