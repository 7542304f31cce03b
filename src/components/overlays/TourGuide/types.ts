import type { ComponentType, Ref } from 'react';

/** In points, from the screen's upper left corner. */
export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface CornerRadii {
  topLeft?: number;
  topRight?: number;
  bottomLeft?: number;
  bottomRight?: number;
}

/** What a zone decides about the hole around it and about its tooltip. */
export interface ZoneLook {
  /** By default a rectangle. The "keep" shapes leave the earlier holes open. */
  shape?: 'circle' | 'circle_and_keep' | 'rectangle' | 'rectangle_and_keep';
  /** How much larger than the zone the hole is. */
  maskOffset?: number;
  borderRadius?: number;
  borderRadiusObject?: CornerRadii;
  maskMarginTop?: number;
  /** In screen coordinates, as all of the mask's. */
  maskMarginLeft?: number;
  maskWidthOffset?: number;
  /** In place of the zone's width. */
  maskTotalWidth?: number;
  /** Taken off the zone's height. */
  maskLessHeight?: number;
  /** In place of the zone's height. */
  maskTotalHeight?: number;
  /** The tooltip stays where it was. */
  keepTooltipPosition?: boolean;
  /** Extra room for a tooltip above the zone, on top of a usual one's. */
  tooltipBottomOffset?: number;
  /** By default on phones only. */
  displayArrow?: boolean;
  isArrowCentred?: boolean;
  /** False keeps the tooltip from treating the step as the last one. */
  isLastStep?: boolean;
  /** Shown in place of the number of registered zones. */
  numberOfSteps?: number;
  /** Shown in place of the zone's number. */
  currentStepNumber?: number;
}

/** A zone as it was when it registered. */
export interface TourStep extends ZoneLook {
  /** The zone's number as text: a tour has one step of each name. */
  name: string;
  /** The zone's number. */
  order: number;
  tourKey: string;
  /** For the tooltip. */
  text: string;
  /** Calls back once the zone has its place on the screen. The result ends the waiting. */
  measure: (onMeasured: (place: Rect) => void) => () => void;
}

/** Where a tour stands after its last step: one further. */
export interface TourEnd {
  order: number;
  name?: undefined;
}

export interface TourEvents {
  /** The default tour hears of every start, with the key of the one that starts. */
  start: { tourKey: string } | undefined;
  /** Without a step the tour was stopped. */
  stepChange: TourStep | TourEnd | undefined;
  /** With the reason, if there was one. */
  stop: string | undefined;
}

export interface TooltipHandle {
  /** What Escape and the back button do: skips the tour, or presses the only button. */
  leave: () => void;
}

export interface TooltipProps {
  ref?: Ref<TooltipHandle>;
  tourKey: string;
  currentStep: TourStep;
  isFirstStep: boolean;
  isLastStep: boolean;
  numberOfSteps: number;
  currentStepNumber: number;
  handleNext: () => void;
  handlePrev: () => void;
  /** With the reason that the tour's listeners hear. */
  handleStop: (reason?: string) => void;
  labels: TooltipLabels;
}

export interface TooltipLabels {
  skip?: string;
  previous?: string;
  next?: string;
  finish?: string;
}

export type TooltipComponent = ComponentType<TooltipProps>;
