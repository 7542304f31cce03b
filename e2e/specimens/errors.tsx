/*
 * Presents error and empty states as variants of one story group. The route variant pushes 'Error'
 * through NavigationService, once bare and once with a title, a subtitle and a navigationBehavior,
 * and prints the names of the current routes so that the effect of a push can be read. The other
 * variants render one block each.
 */
import { useNavigationState } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { TRErrorContent } from '@/components/status/TRErrorContent/TRErrorContent';
import type { StoryGroup } from '@/playground/types';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';

/**
 * Returns a handler instead of calling the service, so it can be used as onPress while rendering
 * and the toast waits for the press.
 */
const say = (message: string) => () => ToastsService.showInfo(message);

function ErrorRoute() {
  // Selects a joined string, such as "Home, Error", because the hook compares selections by
  // identity: a fresh array would count as a change at each navigation update, an equal string
  // does not.
  const routes = useNavigationState((state) => state.routes.map(({ name }) => name).join(', '));
  return (
    <View style={styles.route}>
      <TRStyledText testID="routes">{routes}</TRStyledText>
      <TRButton text="Something is wrong" onPress={() => NavigationService.push('Error')} />
      <TRButton
        text="Nothing to sign"
        onPress={() =>
          NavigationService.push('Error', {
            title: 'error_page.no_session_signature.title',
            subtitle: 'error_page.no_session_signature.description',
            navigationBehavior: 'back',
          })
        }
      />
    </View>
  );
}

const group: StoryGroup = {
  name: 'Empty and error states',
  variants: [
    { name: 'route "Error"', render: () => <ErrorRoute /> },
    {
      name: 'nothing to show',
      render: () => <TREmptyContent iconName="fa-solid fa-bell" text="No notifications" subtext="Come back later" />,
    },
    {
      name: 'nothing loaded',
      render: () => (
        <TREmptyContentWithButton
          text="Something went wrong"
          buttonText="Retry"
          onPress={say('Once more')}
          secondaryButton={{ text: 'Log out', type: 'wire', onPress: say('Good bye') }}
        />
      ),
    },
    {
      name: 'with a picture',
      render: () => (
        <TRErrorContent
          title="No achievements yet"
          subtitle="Start now by completing courses"
          buttonText="My courses"
          buttonOnPress={say('My courses')}
        />
      ),
    },
  ],
};

export default group;

/**
 * 'flex-start' keeps the buttons as wide as their content; the default, 'stretch', would draw them
 * across the column.
 */
const styles = StyleSheet.create({ route: { gap: 12, alignItems: 'flex-start' } });
