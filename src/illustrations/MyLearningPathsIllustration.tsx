/*
 * Draws a road and a signpost over a pale circle, which reaches to 177 across and 115 down and so
 * beyond the canvas of 152 by 99.
 */
import { Circle } from 'react-native-svg';
import { Shapes, type ShapeTable } from './BoostOnboardingShapes';
import { Picture, type PictureProps } from './Picture';

/**
 * The road starts at y 103, below the canvas, so its lower edge stays out of sight. The two boards
 * share one path and meet at x 108, where the pole, 1.8 wide, lies over the joint.
 */
const shapes: ShapeTable = {
  road: {
    d: 'M0 103c50-10 133-12 133-32 0-13-54-9-54-21 0-8 51-8.5 130-9.9v2.4c-44 1-95 1-97 5.5 2 6 97 10 97 34v21z',
    fill: '#E4E7FF',
  },
  boards: {
    d: 'M108 7.6l0 9.4-25.6-1.4q-.4 0-.7-.2l-4.2-3.9q-.8-.8 .1-1.5l4.5-3.7q.3-.2 .7-.2zm0 7.1l25.3 2.1q.3 0 .6 .2l4.7 4.5q.9 .8-.1 1.5l-5.2 3.9q-.3 .2-.7 .2l-24.6-2.1z',
    fill: '#A6ADF5',
  },
  pole: { d: 'M106.6 3.9a.9 .9 0 0 1 1.8 0v69.3a.9 .9 0 0 1-1.8 0z', fill: '#A6ADF5' },
};

/** A signpost beside a winding road. */
export const MyLearningPathsIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 152, height: 99 }} properties={properties}>
    {() => (
      <>
        <Circle cx={121} cy={59} r={56} fill="#F8F8FF" />
        <Shapes shapes={shapes} />
      </>
    )}
  </Picture>
);
