/*
 * Draws a folder over a pale ellipse on a canvas of 95 by 96. The ellipse reaches to about 122.6
 * across and 121 down, so the canvas cuts it off at the right and at the bottom.
 */
import { Ellipse } from 'react-native-svg';
import { Shapes, type ShapeTable } from './BoostOnboardingShapes';
import { Picture, type PictureProps } from './Picture';

/**
 * Order is depth here: Shapes draws the entries in turn, and the front has to come after the
 * sheets to cover them. In the cloud, evenodd turns the arrow inside the outline into a hole,
 * through which the front shows.
 */
const shapes: ShapeTable = {
  back: {
    d: 'M11 64.3v-45.8a2.8 2.8 0 0 1 2.8-2.8h30.4l2.9-2.9q.8-.8 2-.8h15.4q1.1 0 1.9 .8l2.9 2.9h8.7a2.8 2.8 0 0 1 2.8 2.8v45.8z',
    fill: '#E7A16F',
  },
  backSheet: { d: 'M16 19.1h58.5q1 0 1 1v41.4h-60.5v-41.4q0-1 1-1z', fill: '#EDD9CA' },
  frontSheet: { d: 'M14.4 21.7h62.3q1 0 1 1v44.2h-64.3v-44.2q0-1 1-1z', fill: 'white' },
  front: {
    d: 'M13.8 23h28.5q1.2 0 2 .8l2.9 3q.8 .8 2 .8h28.7a2.8 2.8 0 0 1 2.8 2.8v34.9a2.8 2.8 0 0 1-2.8 2.8h-64.2a2.8 2.8 0 0 1-2.8-2.8v-39.5a2.8 2.8 0 0 1 2.8-2.8z',
    fill: '#FAC7A2',
  },
  cloud: {
    d: 'M38.8 54.8a5.7 6.1 0 0 1-1.9-11.9 5.9 6.3 0 0 1 5.7-4.5 7.6 8.2 0 0 1 11.7 4.5 5.6 6 0 0 1-1.8 11.9zm5.8-12.7h2.8v5h2.8l-4.2 4.6-4.2-4.6h2.8z',
    fill: '#E7A16E',
    fillRule: 'evenodd',
  },
};

/** A folder with papers, and on it a cloud with an arrow down. */
export const MyLearningDownloadsIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 95, height: 96 }} properties={properties}>
    {() => (
      <>
        <Ellipse cx={61.313} cy={60.792} rx={61.25} ry={60.226} fill="#FFF5ED" />
        <Shapes shapes={shapes} />
      </>
    )}
  </Picture>
);
