import { useEffect, useEffectEvent, useState } from 'react';
import { StatusBar } from 'react-native';
import type { Rect, TourStep } from '../types';
import type { MaskHole } from './maskPath';
import { frameZone, placeHole } from './placement';
import type { Size, TourLook } from './types';

/** A step where it was found in a window of this size. */
export interface Placement {
  step: TourStep;
  size: Size;
  zone: Rect;
  hole: MaskHole;
}

/** Milliseconds that a screen has to bring the next zone into view. */
const BEFORE_STEP = 340;
/** The same after the window has changed its size. */
const AFTER_RESIZE = 80;
/** For systems that do not tell. */
const STATUS_BAR_HEIGHT = 30;

/** The latest placement. It may still be that of the former step, or of the former size. */
export function usePlacement(
  step: TourStep,
  size: Size | undefined,
  { androidStatusBarVisible = false, verticalOffset = 0, maskOffset, borderRadius }: Partial<TourLook>,
): Placement | undefined {
  const [placement, setPlacement] = useState<Placement>();

  const getDelay = useEffectEvent(() => (placement?.step === step ? AFTER_RESIZE : BEFORE_STEP));
  const place = useEffectEvent((measured: Rect, inSize: Size) => {
    const statusBar = androidStatusBarVisible ? 0 : (StatusBar.currentHeight ?? STATUS_BAR_HEIGHT);
    const zone = frameZone({ ...measured, y: measured.y + verticalOffset - statusBar }, step);
    const hole = {
      ...placeHole(zone, step),
      shape: step.shape,
      maskOffset: step.maskOffset ?? maskOffset,
      borderRadius: step.borderRadius ?? borderRadius,
      borderRadiusObject: step.borderRadiusObject,
    };
    setPlacement({ step, size: inSize, zone, hole });
  });

  useEffect(() => {
    if (!size) return;
    let endMeasuring = () => {};
    const timer = setTimeout(() => {
      endMeasuring = step.measure((measured) => place(measured, size));
    }, getDelay());
    return () => {
      clearTimeout(timer);
      endMeasuring();
    };
  }, [step, size]);

  return placement;
}
