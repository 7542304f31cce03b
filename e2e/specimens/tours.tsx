/*
 * Runs guided tours over zones that are tied to their controller by a shared `tourKey`. Catalog
 * starts its tour at a press and prints what the emitter and the analytics report. WindowWithTour
 * opens a layer whose tour starts as soon as it is mounted, and the end of that tour closes the
 * layer. A last story shows the tooltip alone, without zones or a controller.
 */
import { useContext, useEffect, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { Layer } from '@/components/overlays/Layers/Layer';
import { type TourEmitter, TourGuideContext, useTourGuideController } from '@/components/overlays/TourGuide';
import { writeStepText } from '@/components/overlays/TRTooltip/stepText';
import { TRTooltip } from '@/components/overlays/TRTooltip/TRTooltip';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import type { StoryGroup } from '@/playground/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { defaultColors } from '@/theme/colors';

const { foundations, marketing } = defaultColors;

/**
 * The zones are listed as 3, 1, 2, so their place on the screen differs from their numbers. `as
 * const` keeps each shape as a literal type instead of a plain string.
 */
const ZONES = [
  { zone: 3, title: 'All courses', description: 'Everything that your company offers.', shape: 'rectangle' },
  { zone: 1, title: 'Filters', description: 'Narrow the list down to what you need today.', shape: 'circle' },
  {
    zone: 2,
    title: 'Favourites',
    description: 'Press the heart of a course, and it waits for you here until you find the time for it.',
    shape: 'rectangle',
    borderRadius: 8,
  },
] as const;

/** Prints what others hear of the tour. */
function Heard({ tour }: { tour: TourEmitter | undefined }) {
  const [lines, setLines] = useState<string[]>([]);

  // The emitter may be undefined at first; the effect runs again once `tour` changes. Clean-up has
  // to remove both listeners, or a line would be printed twice after such a change, and `off`
  // needs the very function that `on` was given.
  useEffect(() => {
    // The data is written as JSON, so a reason appears in quotation marks, and a stop without a
    // reason prints `stop undefined`.
    const print = (name: string, data: unknown) => setLines((former) => [...former, `${name} ${JSON.stringify(data)}`]);
    const onStop = (reason?: string) => print('stop', reason);
    const removeReceiver = AnalyticsService.addReceiver(print);
    tour?.on('stop', onStop);
    return () => {
      removeReceiver();
      tour?.off('stop', onStop);
    };
  }, [tour]);

  return <TRStyledText testID="heard">{lines.join('\n')}</TRStyledText>;
}

function Catalog() {
  // The effect below has no dependency list, so it leaves a mark after each committed draw of this
  // component. `void` drops the mark that the call returns, since an effect may return nothing but
  // a clean-up function.
  const { start, canStart, eventEmitter } = useTourGuideController('catalog');
  // The measurement counts them.
  useEffect(() => void performance.mark('catalog drawn'));

  // `start` is wrapped in a function so that the press event does not reach it as an argument. For
  // zones that are no circle the second style is `false`, which React Native skips.
  return (
    <>
      <TRButton text="Start the tour" disabled={!canStart} onPress={() => start()} />
      {ZONES.map((zone) => (
        <TRTourGuideZone
          key={zone.zone}
          {...zone}
          tourKey="catalog"
          style={[styles.zone, zone.shape === 'circle' && styles.small]}
        >
          <TRStyledText>{zone.title}</TRStyledText>
        </TRTourGuideZone>
      ))}
      <Heard tour={eventEmitter} />
    </>
  );
}

interface WindowProps {
  tourKey: string;
  place: ViewStyle;
  onClose: () => void;
}

/**
 * The first zone stands where `place` puts it, the second stays in the lower corner at the end
 * side, so the tour has two steps that lie apart.
 */
function TouredWindow({ tourKey, place, onClose }: WindowProps) {
  const { start, eventEmitter } = useTourGuideController(tourKey);
  // Starts the tour on mounting, with no press needed. It would start again if `start` came back
  // as a new function.
  useEffect(() => start(), [start]);
  // Any stop closes the window, whatever its reason. `onClose` is made anew when the parent draws,
  // so the effect then subscribes again; its clean-up still holds the old emitter and function and
  // removes exactly that pair.
  useEffect(() => {
    eventEmitter?.on('stop', onClose);
    return () => eventEmitter?.off('stop', onClose);
  }, [eventEmitter, onClose]);

  return (
    <View style={styles.window}>
      <TRTourGuideZone
        tourKey={tourKey}
        zone={1}
        title="A zone in a window"
        description="It can be left in the usual ways."
        style={[styles.placed, place]}
      />
      <TRTourGuideZone tourKey={tourKey} zone={2} title="Another one" style={[styles.placed, styles.corner]} />
    </View>
  );
}

function WindowWithTour(props: Omit<WindowProps, 'onClose'>) {
  // Read outside the layer and provided again inside it, so the window's controller and zones use
  // the same tours as this component, whatever provider stands above the place where the layer is
  // drawn.
  const tours = useContext(TourGuideContext);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <TRButton text={`Open ${props.tourKey}`} onPress={() => setOpen(true)} />
      {isOpen && (
        <Layer name="dialogs" onBack={close} label={props.tourKey}>
          <TourGuideContext value={tours}>
            <TouredWindow {...props} onClose={close} />
          </TourGuideContext>
        </Layer>
      )}
    </>
  );
}

const group: StoryGroup = {
  name: 'Tours',
  variants: [
    { name: 'three zones', render: () => <Catalog /> },
    {
      name: 'at the edge',
      // A zone of 60 by 60, 20 from the start side, leaves free space mainly on its other side and
      // below.
      render: () => <WindowWithTour tourKey="corner" place={{ start: 20, top: 100, width: 60, height: 60 }} />,
    },
    {
      name: 'without room beside it',
      // With 20 kept free at both sides the zone takes the rest of the width: in a window 390 wide
      // it is 350 wide, which leaves no room for a tooltip to its left or right.
      render: () => <WindowWithTour tourKey="column" place={{ start: 20, end: 20, top: 40, height: 400 }} />,
    },
    {
      name: 'an announcement',
      // The tooltip gets its step directly, with title and description joined into one text by
      // `writeStepText`.
      render: () => (
        <TRTooltip
          isIntroduction
          currentStep={{ text: writeStepText({ title: 'Welcome', description: 'Have a look around.' }) }}
          buttonText="Start"
          backgroundContainer={styles.announcement}
        />
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  zone: { padding: 16, borderWidth: 1, borderColor: foundations.outlineCards },
  small: { alignSelf: 'flex-start' },
  window: { flex: 1, backgroundColor: foundations.white },
  placed: { position: 'absolute', backgroundColor: marketing.green },
  corner: { end: 20, bottom: 20, width: 60, height: 60 },
  announcement: { alignItems: 'center', padding: 16, backgroundColor: foundations.miscellaneous.overlayProductTour },
});
