/*
 * Shows buttons that open a link through LinkingService, handing it a promise in place of an
 * address. The promise settles after the wait, so the address arrives long after the press.
 */
import { StyleSheet, View } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import type { StoryGroup } from '@/playground/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { createTimeout } from '@/utils/createTimeout';

/** In milliseconds. A browser remembers a press for five seconds. */
const WAIT = 6000;

/**
 * The keys are the texts of the buttons.
 */
const ADDRESSES: Record<string, string | undefined> = {
  'A page': '/demo/page',
  Nothing: undefined,
  'What may not open': 'javascript:alert(1)',
};

const waitFor = async (address: string | undefined) => {
  await createTimeout(WAIT);
  // A relative address is resolved against the current page, one with its own scheme keeps it, and
  // undefined is passed on unchanged.
  return address && new URL(address, window.location.href).href;
};

const group: StoryGroup = {
  name: 'Links whose addresses come late',
  variants: [
    {
      name: 'after six seconds',
      render: () => (
        <View style={styles.buttons}>
          {Object.entries(ADDRESSES).map(([text, address]) => (
            <TRButton key={text} text={text} onPress={() => void LinkingService.openUrlLater(waitFor(address))} />
          ))}
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({ buttons: { gap: 12 } });
