import { type ReactNode, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLoaded } from '@/components/hooks/useLoaded';
import { device } from '@/platform/device';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { useValue } from '@/utils/value';
import type { TourLook } from './overlay/types';
import { type TourGuide, TourGuideContext } from './TourGuideContext';
import { createTours, DEFAULT_TOUR } from './tours';

export interface TourGuideProviderProps extends Partial<TourLook> {
  children: ReactNode;
  /** Of the view around the children. */
  wrapperStyle?: StyleProp<ViewStyle>;
  /** Starts a tour, by default the one without a name, whenever its zones come or go. */
  startAtMount?: boolean | string;
  /** Without effect: the mask lets every press through. */
  dismissOnPress?: boolean;
}

/** Milliseconds that a zone may be away before its tour ends. */
const LONGEST_ABSENCE = 340;

const loadOverlay = async () => (await import('./overlay/TourOverlay')).TourOverlay;

/** Keeps the tours of all screens, and shows one at a time above them. */
export function TourGuideProvider({
  children,
  wrapperStyle,
  startAtMount = false,
  dismissOnPress: _,
  ...look
}: TourGuideProviderProps) {
  const [tours] = useState(createTours);
  const { activeTour, steps, standing, isVisible, windowId, canStart, eventEmitter } = useValue(tours);
  const isShowing = isVisible[activeTour] === true;
  const current = standing[activeTour];
  const activeSteps = steps[activeTour] ?? {};

  const onStepsChange = useEffectEvent((changed: typeof steps) => {
    const hasSteps = tours.updateCanStart(changed);
    if (hasSteps && startAtMount) tours.start(startAtMount === true ? DEFAULT_TOUR : startAtMount);
  });
  useEffect(() => onStepsChange(steps), [steps]);

  useEffect(() => {
    if (!isShowing) return;
    if (!device.isTablet()) void ScreenOrientation.lockPortrait();
    return () => void ScreenOrientation.allowLandscape();
  }, [isShowing]);

  const isZoneAway = isShowing && current?.step.name !== undefined && !activeSteps[current.step.name];
  useEffect(() => {
    if (!isZoneAway) return;
    const timer = setTimeout(tours.stop, LONGEST_ABSENCE);
    return () => clearTimeout(timer);
  }, [isZoneAway, tours]);

  const Overlay = useLoaded(isShowing, loadOverlay, tours.stop);

  // Nothing in it changes while a tour goes from step to step, so no screen is drawn again.
  const context = useMemo<TourGuide>(() => ({ ...tours, canStart, eventEmitter }), [tours, canStart, eventEmitter]);

  return (
    <TourGuideContext value={context}>
      <View style={[styles.container, wrapperStyle]}>{children}</View>
      {Overlay && isShowing && current?.step.name !== undefined && (
        <Overlay
          {...look}
          {...current}
          step={current.step}
          tourKey={activeTour}
          windowId={windowId}
          numberOfSteps={Object.keys(activeSteps).length}
          next={tours.next}
          previous={tours.previous}
          stop={tours.stop}
        />
      )}
    </TourGuideContext>
  );
}

const styles = StyleSheet.create({ container: { flex: 1 } });
