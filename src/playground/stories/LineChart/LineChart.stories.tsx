/*
 * Shows the line chart with a fixed sample or with random scores picked through a select knob.
 */
import { useWindowDimensions, View } from 'react-native';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';
import { TRLineChart } from '@/screens/Boost/results/TRLineChart';

const SAMPLE = [40, 20, 60, 80, 50];

/**
 * Math.random stays below 1, so scores run from 0 up to, but not including, 100.
 */
const drawScores = (count: number) => Array.from({ length: count }, () => 100 * Math.random());

const group: StoryGroup = {
  name: 'LineChart',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      render: () => {
        // Yields entries such as 'Random 5 values' mapped to five fresh scores.
        const options = Object.fromEntries(
          [5, 10, 20, 30].map((count) => [`Random ${count} values`, drawScores(count)]),
        );
        // A 900-high window gives a chart 300 high.
        return (
          <View style={{ height: useWindowDimensions().height / 3 }}>
            <TRLineChart data={useKnobs().select('Random Values', options, SAMPLE)} />
          </View>
        );
      },
    },
  ],
};

export default group;
