import { Circle, G, Path } from 'react-native-svg';

interface BoostEmblemProps {
  x: number;
  y: number;
  radius: number;
  /** Degrees, clockwise. */
  turn?: number;
  colors: { disc: string; dots: string; shadow: string; bolt: string };
}

export const PINK = '#FB91A3';

export const PINK_EMBLEM = { disc: PINK, dots: 'white', shadow: '#F3768B', bolt: 'white' };

const BOLT =
  'M24.7-44.1a6.7 6.7 0 0 0-10.5-7.7l-54 46.7a6.7 6.7 0 0 0 4.4 11.8l23.4 0-16.2 37.4a6.7 6.7 0 0 0 10.5 7.7l54.1-46.6a6.7 6.7 0 0 0-4.4-11.8h-23.5z';

const DOTS = [
  { cx: -20.17, cy: -62.39, r: 6.25 },
  { cx: 64.65, cy: 26.87, r: 3.33 },
  { cx: -55.64, cy: -20.09, r: 3.12 },
];

/** A disc with a lightning bolt, the mark of the boost. Drawn at a radius of 100 about (0, 0), then put in place. */
export const BoostEmblem = ({ x, y, radius, turn = 0, colors }: BoostEmblemProps) => (
  <G transform={`translate(${x} ${y}) rotate(${turn}) scale(${radius / 100})`}>
    <Circle r={100} fill={colors.disc} />
    {DOTS.map((dot) => (
      <Circle key={dot.r} {...dot} fill={colors.dots} />
    ))}
    <Path d={BOLT} fill={colors.shadow} transform="translate(2.22 8.89)" />
    <Path d={BOLT} fill={colors.bolt} />
  </G>
);
