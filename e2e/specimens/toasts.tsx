/*
 * Offers one button for each kind of toast request, to be seen on the screen it appears on. The
 * keys of REQUESTS are the labels and its functions the press handlers, so a new case needs just a
 * new entry.
 */
import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { layers } from '@/components/overlays/Layers/layers';
import type { StoryGroup } from '@/playground/types';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';

const LONG =
  'A message that is longer than the card is wide is shown whole: the card grows, and its time does, so that everybody can read it.';

/**
 * Where a toast goes to the top, `undefined` fills the second place so that `true` lands in the
 * third.
 */
const REQUESTS: Record<string, () => void> = {
  Success: () => ToastsService.showSuccess('The message has been pinned'),
  Error: () => ToastsService.showError('Something went wrong, please try again later'),
  Information: () => ToastsService.showInfo('Steps are being downloaded'),
  'At the top': () => ToastsService.showError('The file is too large', undefined, true),
  Long: () => ToastsService.showInfo(LONG),
  'One twice, then another': () => {
    // All three requests are made within one press, with no draw between them.
    ToastsService.showError('A');
    ToastsService.showError('A');
    ToastsService.showInfo('B');
  },
  'On the screen "Home"': () => {
    // The screen's name is set first, so it is in place when the toast is requested. Nothing here
    // sets it back: later requests run under the name chosen last.
    NavigationService.setCurrentScreen('Home');
    ToastsService.showInfo('Above the tab bar');
  },
  'On the screen "Error"': () => {
    NavigationService.setCurrentScreen('Error');
    ToastsService.showInfo('No tab bar here');
  },
  'On the screen "Step"': () => {
    NavigationService.setCurrentScreen('Step');
    ToastsService.showInfo('Not over the buttons');
  },
  'Before a window opens': () => {
    ToastsService.showInfo('Nor over those of windows', 10_000);
    // Removes by the id that `show` uses a line below, so the two must stay equal. The window
    // opens 1000 ms after the toast was requested.
    const close = () => layers.remove('window');
    setTimeout(() => layers.show({ id: 'window', layer: 'dialogs', content: null, onBack: close }), 1000);
  },
};

const group: StoryGroup = {
  name: 'Toasts',
  variants: [
    {
      name: 'requests',
      render: () => (
        <View style={styles.buttons}>
          {Object.entries(REQUESTS).map(([text, request]) => (
            <TRButton key={text} text={text} onPress={request} />
          ))}
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({ buttons: { gap: 12 } });
