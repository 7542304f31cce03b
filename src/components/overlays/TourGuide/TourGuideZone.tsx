import { type ReactNode, type RefObject, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { device } from '@/platform/device';
import { TourGuideContext } from './TourGuideContext';
import { DEFAULT_TOUR } from './tours';
import type { TourStep, ZoneLook } from './types';

export interface TourGuideZoneProps extends ZoneLook {
  /** False draws the children alone. */
  isTourGuide?: boolean;
  tourKey?: string;
  /** The number of the step, by which the tour is ordered. */
  zone: number;
  text?: string;
  /** Whether the tour knows the zone. */
  active?: boolean;
  /** Of the view that it adds around the children. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Asks frame by frame until the view has its place on the screen: what scrolls there has none before it rests. */
function measureView(view: RefObject<View | null>, { borderRadius = 0 }: ZoneLook): TourStep['measure'] {
  return (onMeasured) => {
    let frame = 0;
    let isEnded = false;
    let former = { x: Number.NaN, y: Number.NaN };
    const ask = () => {
      if (isEnded) return;
      if (!view.current) return askAgain();
      view.current.measureInWindow((x, y, width, height) => {
        if (isEnded) return;
        const isResting = x === former.x && y === former.y;
        former = { x, y };
        if (!isResting || ![width, height].every(Number.isFinite)) return askAgain();
        // A rounded hole is that much wider again.
        onMeasured({ x: x + borderRadius, y, width: width - 2 * borderRadius, height });
      });
    };
    const askAgain = () => {
      frame = requestAnimationFrame(ask);
    };

    askAgain();
    return () => {
      isEnded = true;
      cancelAnimationFrame(frame);
    };
  };
}

/**
 * Makes its children a step of a tour. What the tour knows of it is how it was when it registered, or when its text
 * or shown number changed last: for another `zone` give it another `key`.
 */
export function TourGuideZone({ isTourGuide = true, ...props }: TourGuideZoneProps) {
  return isTourGuide ? <Step {...props} /> : props.children;
}

function Step({
  tourKey = DEFAULT_TOUR,
  zone,
  text = `Zone ${zone}`,
  active = true,
  displayArrow = !device.isTablet(),
  currentStepNumber,
  style,
  children,
  ...look
}: TourGuideZoneProps) {
  const { registerStep, unregisterStep } = useContext(TourGuideContext);
  const view = useRef<View>(null);

  const register = useEffectEvent((shownNumber: number | undefined, shownText: string) => {
    const name = String(zone);
    const step = { ...look, displayArrow, name, order: zone, tourKey, text: shownText, currentStepNumber: shownNumber };
    if (registerStep) registerStep(tourKey, { ...step, measure: measureView(view, look) });
    else console.warn('context undefined');

    // What registered, whatever tour and number the zone has by then.
    return () => {
      if (unregisterStep) unregisterStep(tourKey, name);
      else console.warn('unregisterStep undefined');
    };
  });
  useEffect(() => (active ? register(currentStepNumber, text) : undefined), [active, currentStepNumber, text]);

  return (
    // Android leaves out views that draw nothing, and those cannot be measured.
    <View ref={view} collapsable={false} style={style}>
      {children}
    </View>
  );
}
