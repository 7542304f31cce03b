import { Circle } from 'react-native-svg';
import { BoostEmblem, PINK, PINK_EMBLEM } from './BoostEmblem';

interface HaloedBoostEmblemProps {
  /** Of its centre, from both edges. */
  place: number;
  radius: number;
  /** The radii of the outer and of the inner halo. */
  halos: readonly [number, number];
}

const OPACITIES = [0.06, 0.11];

/** The pink mark of the boost, within two faint halos. */
export const HaloedBoostEmblem = ({ place, radius, halos }: HaloedBoostEmblemProps) => (
  <>
    {halos.map((halo, index) => (
      <Circle key={halo} cx={place} cy={place} r={halo} fill={PINK} stroke={PINK} opacity={OPACITIES[index]} />
    ))}
    <BoostEmblem x={place} y={place} radius={radius} colors={PINK_EMBLEM} />
  </>
);
