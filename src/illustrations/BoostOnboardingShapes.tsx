import { Path } from 'react-native-svg';

interface Shape {
  d: string;
  fill?: string;
  fillRule?: 'evenodd';
  fillOpacity?: number;
  stroke?: string;
  strokeWidth?: number;
  strokeLinecap?: 'round';
  opacity?: number;
  transform?: string;
}

/** The shapes of a drawing under their names, from back to front. */
export type ShapeTable = Record<string, Shape>;

export const Shapes = ({ shapes }: { shapes: ShapeTable }) =>
  Object.entries(shapes).map(([name, shape]) => <Path key={name} {...shape} />);

/** All four slides stand on it, each in a position of its own. */
export const backdrop = {
  d: 'M146 0c36 0 66 15 100 19 30 3.5 51 17 66 43 13 22 20.8 42 20.8 65 0 31-9.8 57-30.1 81.7-18.7 22.3-40.7 40.3-66.7 46.8-14 3.5-24 4.7-36 4.7-32 0-54-11.2-86-12.2-24-.8-42 2-62-5.5-17-6.5-28-18.5-35.7-33.8-9.8-19.7-14.8-38.7-14.8-58.7 0-22 5-38 6.5-58 2-28 10-50 32-66 28-20 68-26 106-26z',
  fill: '#F1F7FC',
};
