import Svg, { Path } from 'react-native-svg';
import type { DrawingProps } from './types';

// By its parent's size: in points it would be rounded down to a whole number.
export const Drawing = ({ outline: { viewBox, path }, color }: DrawingProps) => (
  <Svg width="100%" height="100%" viewBox={viewBox}>
    <Path d={path} fill={color} />
  </Svg>
);
