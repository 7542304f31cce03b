/*
 * Gathers four pieces of the Boost screens in one story group: a card, the training search, a
 * configuration button and a configuration header. Their texts, numbers and flags come from knobs
 * read during render, while presses go to doNothing, so nothing navigates from here.
 */
import { StyleSheet, View } from 'react-native';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import { toIconName } from '@/playground/toIconName';
import type { StoryGroup } from '@/playground/types';
import { TRBoostCardItem } from '@/screens/Boost/cards/TRBoostCardItem';
import { TRBoostConfigurationHeader } from '@/screens/Boost/configuration/TRBoostConfigurationHeader';
import { TRButtonConfiguration } from '@/screens/Boost/configuration/TRButtonConfiguration';
import { TRTrainingSearch } from '@/screens/Boost/home/TRTrainingSearch';
import { doNothing } from '@/utils/doNothing';

/**
 * Used for the card and the search, which are given the full width of their parent inside the
 * centring wrapper.
 */
const styles = StyleSheet.create({ wide: { width: '100%' } });

const group: StoryGroup = {
  name: 'Boost',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'BoostCardItem',
      // Knobs deliver the icon as free text, so it passes through toIconName before reaching the
      // typed icon prop. The same name is given as the knob's default and as the second argument;
      // change both together.
      render: () => {
        const { text, number, boolean } = useKnobs();
        return (
          <View style={styles.wide}>
            <TRBoostCardItem
              title={text('Title', 'Training Boost')}
              bestScore={number('Best score', 0)}
              valueToReview={number('Number of questions', 10)}
              isTraining={boolean('Its a Training?', true)}
              icon={toIconName(text('Icon', 'fa-solid fa-cards-blank'), 'fa-solid fa-cards-blank')}
              onPress={doNothing}
            />
          </View>
        );
      },
    },
    {
      name: 'BoostTrainingSearch',
      // The hook is called inside the JSX, which is fine as long as the call stays unconditional
      // and happens while rendering.
      render: () => (
        <View style={styles.wide}>
          <TRTrainingSearch
            firstName={useKnobs().text('First Name', 'First Name')}
            showOnboardingBoost={doNothing}
            reduceBottomMargin
          />
        </View>
      ),
    },
    {
      name: 'BoostButtonConfiguration',
      // Time starts at 5 with its label shown, and the button starts neither active nor disabled.
      render: () => {
        const { text, number, boolean } = useKnobs();
        return (
          <TRButtonConfiguration
            icon={toIconName(text('Icon', 'fa-solid fa-rabbit-running'), 'fa-solid fa-rabbit-running')}
            title={text('Text', 'A bit of time')}
            value={number('Time', 5)}
            onPress={doNothing}
            showTime={boolean('Show time label', true)}
            isActive={boolean('Is active?', false)}
            disabled={boolean('Is disabled?', false)}
          />
        );
      },
    },
    {
      name: 'BoostConfigurationHeader',
      render: () => <TRBoostConfigurationHeader title={useKnobs().text('Text', 'Training Boost')} />,
    },
  ],
};

export default group;
