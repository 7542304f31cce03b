import { Path } from 'react-native-svg';
import { BoostEmblem } from './BoostEmblem';
import { backdrop, Shapes, type ShapeTable } from './BoostOnboardingShapes';
import { Picture, type PictureProps } from './Picture';

const EMBLEM_COLORS = { disc: '#FB91A3', dots: 'white', shadow: '#F3768B', bolt: 'white' };

const rocket: ShapeTable = {
  smallSparkles: {
    d: 'M56.6 109q1.1 5.4 6.6 6.5-5.5 1-6.6 6.4-1.1-5.4-6.6-6.4 5.5-1.1 6.6-6.5zm232.4 24q1.1 5.7 7 6.8-5.9 1.1-7 6.8-1.1-5.7-7-6.8 5.9-1.1 7-6.8z',
    fill: '#FFB8C4',
  },
  largeSparkle: {
    d: 'M122.3 39.1q2.2 10.9 13.3 12.9-11.1 2.1-13.3 13-2.1-10.9-13.2-13 11.1-2 13.2-12.9z',
    fill: '#FB91A3',
  },
  outerFlame: {
    d: 'M162.9 220.2c12.6 7.4 12.6 25.6 3.9 36.9-9.1 12.2-28.3 12.7-39.7 26.1c-1.2-17.7-16.1-29.9-16.1-45.1-.3-14.3 10.6-28.9 25-27z',
    fill: '#FFAB5E',
  },
  middleFlame: {
    d: 'M163.1 210.9c0 12.9-4 22.2-9.1 28.9-5.8 8.7-13.1 12.6-19.9 21.4c-.5-11.4-4.1-19.2-3.8-29.8-.3-8.7 1.9-18.6 9.2-28.9z',
    fill: '#FFCE85',
  },
  innerFlame: {
    d: 'M154.4 216.1c2.6 5.1-.1 12.8-4 17.9-2.6 4.5-7.3 7.2-10.7 12.5c.5-6.2-1.6-11.2-1-16.3 0-6.5 2.7-14.1 7.9-16.7z',
    fill: '#FFF6E8',
  },
  lowerBand: {
    d: 'M129.1 202.7l46.9 15.7-.8 2.4c-1 2.9-3.5 4.1-6.3 3.2l-37.5-12.6c-2.8-1-4.1-3.5-3.1-6.3z',
    fill: '#FB91A3',
  },
  upperBand: {
    d: 'M123.8 190.9l64.7 21.3-2.2 6.5c-.9 2.7-3.4 3.9-6.2 3l-55.4-18.3c-2.8-.9-4-3.3-3.1-6.1z',
    fill: '#FB91A3',
  },
  finsAndNose: {
    d: 'M148 149.3c-35.2-4.8-66.9 15.7-75.2 41.4-2.2 6.9 3.7 10.8 10.4 7.8 14.5-6.7 34.8-8 58.7 .4zM194.5 167.7c28.9 16 39.9 50.7 30.3 76.4-2.6 6.8-9.3 6.6-12.4 .4-6.7-13.6-21-26.2-43.8-32.9zM215.9 21.9c4.7 1.6 11 29.6 11.2 46.8-11.3-.1-18.1-1.8-25.7-4.3c-7.6-2.5-14-5.2-23.1-11.8 10.7-13.6 32.9-32.3 37.6-30.7z',
    fill: '#FB91A3',
  },
  hull: {
    d: 'M226.5 68.2c2.9 23.6-1.6 55.8-10.4 82.3-9.5 28.5-20.3 48-29.7 65.4l-65.1-21.9c2.9-19.6 6.1-41.7 15.6-70.2 8.8-26.5 24.6-54.9 41.1-72z',
    fill: '#FFE0E5',
  },
};

const MIDDLE_FIN =
  'M168.2 167.3c.1 10.3-4.3 29.5-8.7 42.4-4.4 13-11.7 28.1-15 27c-3.3-1 .2-17.4 4.6-30.4 4.4-12.9 12.6-30.8 19.1-39z';

/** A pink rocket lifts off. */
export const BoostOnboardingFirstIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 333, height: 293 }} properties={properties}>
    {() => (
      <>
        <Path {...backdrop} />
        <Shapes shapes={rocket} />
        <BoostEmblem x={186.5} y={107} radius={25.32} turn={5.5} colors={EMBLEM_COLORS} />
        <Path d={MIDDLE_FIN} fill="#FB91A3" />
      </>
    )}
  </Picture>
);
