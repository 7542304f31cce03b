/*
 * Shows the slides of the Boost screen in three settings: as a pager on a layer, as a last page
 * that is loading, and as bare pictures on a coloured ground. The pager is mounted while `isOpen`
 * is true, so opening it again starts a new one.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { Layer } from '@/components/overlays/Layers/Layer';
import { TRSlidingPage } from '@/components/pages/TRSlidingPage/TRSlidingPage';
import { BoostResultsBackgroundIllustration } from '@/illustrations/BoostResultsBackgroundIllustration';
import type { StoryGroup } from '@/playground/types';
import { slides } from '@/screens/Boost/slides';

/** On the whole screen, as the pager stands in the app. */
function Introduction() {
  const [isOpen, setOpen] = useState(false);
  const [finishes, setFinishes] = useState(0);
  const close = () => setOpen(false);
  // Finishing counts and closes, while going back closes alone. The count therefore tells the two
  // ways out apart: after one finish and one step back it reads 1.
  const finish = () => {
    setFinishes((former) => former + 1);
    close();
  };

  return (
    <>
      <TRButton text="Open" onPress={() => setOpen(true)} />
      <TRStyledText testID="finishes">{`Finished: ${finishes}`}</TRStyledText>
      {isOpen && (
        <Layer name="dialogs" onBack={close} label="Introduction">
          <TRSlidingPage data={slides} onFinish={finish} />
        </Layer>
      )}
    </>
  );
}

const group: StoryGroup = {
  name: 'Slides',
  variants: [
    { name: 'on the whole screen', render: () => <Introduction /> },
    {
      name: 'while the end is being saved',
      // `slice(-1)` gives an array with just the last slide, so the pager opens at its end without
      // any swiping.
      render: () => (
        <View style={styles.low}>
          <TRSlidingPage data={slides.slice(-1)} isLoading />
        </View>
      ),
    },
    {
      name: 'pictures on red',
      // Red shows through wherever a picture is transparent. The faint illustration gets black
      // behind it instead.
      render: () => (
        <View style={styles.red}>
          {slides.map(({ key, Image }) => (
            <Image key={key} testID={`picture-${key}`} />
          ))}
          <View style={styles.black}>
            <BoostResultsBackgroundIllustration width={310} height={310} testID="picture-faint" />
          </View>
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  low: { height: 400 },
  black: { backgroundColor: 'black' },
  red: { alignItems: 'flex-start', backgroundColor: 'red' },
});
