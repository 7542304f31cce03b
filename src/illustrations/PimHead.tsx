/*
 * Paints a head in layers, most of them filled from a gradient. Some outlines are painted more
 * than once: the head gets its skin first and two darker rims later, the right ear a colour and
 * then a sheen. The tables `lines` and `circles` hold the gradients, and a path finds its own by
 * the table's key, with `id` before it. Gradient positions are in the units of the drawing, not of
 * the shape they fill, so a group that scales the head scales them too. The result is a fragment
 * and needs an Svg around it.
 */
import { Circle, Ellipse, LinearGradient, Path, RadialGradient, Stop } from 'react-native-svg';
import { Definitions } from './Picture';

/**
 * Some outlines share an edge and must change together. The left ear ends with the head's own
 * curve from 0.9 7 to 1.6 1.7. The face follows the head from 26.9 13.9 by way of 27.8 17.4 to
 * 16.8 23.4. If one moved alone, a gap or an overhang would show there.
 */
const outlines = {
  rightEar: 'M14 6.2c2-3 5.6-5.8 9.7-6.2 1.5-.1 2.5 1 2.6 2.7.1 2.1-.7 4.3-2 5.8z',
  head: 'M1.6 1.7c2.9-.3 6 1 8.5 3.1 1.9-.7 3.9-1 5.9-.9 4 .2 7.5 2 9.2 5 .9 1.6 1.2 3.4 1.7 5 .4 1.3.9 2.3.9 3.5 0 3.4-5.1 6-11 6-9.3 0-15.3-4.4-15.5-10.9-.1-2 .2-3.5-.4-5.5-.6-2-1.6-5 .7-5.3z',
  leftEar: 'M1.6 1.7c2.8-.3 5.3.6 7.6 2.3-1.2 4.2-4 7.9-8 9.9-.1-2.5.2-4.4-.3-6.9-.6-2-1.6-5 .7-5.3z',
  innerLeftEar: 'M3.2 4c1.6.1 2.9.8 3.6 1.7-.5 2.6-1.9 5-4 6.6.1-2.6.1-4.2-.2-5.9-.2-1.3-.2-2.4.6-2.4z',
  face: 'M3.2 16c2-4.5 5.5-8.1 9.6-8.1 3 0 4 1.9 6.5 1.9 2 0 3.2-1.3 5.1-1 1.6.3 1.9 3.3 2.5 5.1.4 1.3.9 2.3.9 3.5 0 3.4-5.1 6-11 6-6 0-11.1-2.9-13.6-7.4z',
  rightStripe: 'M24.3 9.7c1.3-.1 1.9 1.6 2.3 3.6.3 1.4.6 2.6.4 4-1.8-.7-3.8-2.4-4-4.8-.1-1.5.4-2.7 1.3-2.8z',
  leftStripe: 'M14.5 13c2.2-.2 3.8 1.5 3.4 3.7-.4 2.4-2 4-2.4 6.7-1.7 0-3.1-.2-3.7-.5.3-3.3 0-9.6 2.7-9.9z',
  nose: 'M20.3 14.9c.6-.6 2-.8 2.5-.5.5.4.3 1.5-.4 2-.8.5-1.6.1-2.1-.4-.4-.4-.4-.7 0-1.1z',
  mouth: 'M20.7 19.3c1.1.1 2-.4 2.6-1.4.3 1-.4 1.9-1.4 1.9-.5 0-.9-.2-1.2-.5z',
};

/**
 * Offsets rise from 0, the start of the line or the centre of the circle, to 1, its end. Before
 * the first stop and after the last, the nearest colour goes on. A stop without an opacity is
 * opaque.
 */
type Stops = readonly (readonly [offset: number, color: string, opacity?: number])[];

/**
 * From offset 0.7 on, the white stays at 0.9. The left sheen runs from right to left, so it is
 * strongest where x is below about 3. Its path has an opacity of 0.6, which leaves 0.54 at most.
 */
const SHEEN: Stops = [
  [0, 'white', 0],
  [0.35, 'white', 0.75],
  [0.7, 'white', 0.9],
];
/**
 * The gradients that use these stops are centred to the upper right of what they fill, so the
 * light falls from there. The middle of the left eye lies 2.23 from its gradient's centre, whose
 * radius is 4.75. With the eye's own radius of 0.948, only the offsets from about 0.27 to 0.67
 * show.
 */
const EYES_AND_NOSE: Stops = [
  [0, '#ED6950', 0.4],
  [0.14, '#A84F32', 0.63],
  [0.33, '#683716', 0.84],
  [0.57, '#432905', 0.96],
  [1, '#382501'],
];
/** Each is darker than what it lies on: a plain colour would lighten the rest. */
const drawRim = (color: string): Stops => [
  [0.74, color, 0],
  [0.84, color, 0.3],
  [0.93, color],
];

/** From one point to another. */
const lines: Record<string, { from: [number, number]; to: [number, number]; stops: Stops }> = {
  rightEar: {
    from: [26.123, 2.78],
    to: [18.217, 7.508],
    stops: [
      [0.426, '#FD90A2'],
      [1, '#FFC6D2'],
    ],
  },
  rightSheen: { from: [19.03, 5.047], to: [28.133, 3.646], stops: SHEEN },
  leftSheen: { from: [12.6, 5.9], to: [-1, 8], stops: SHEEN },
  skin: {
    from: [25.618, -0.069],
    to: [-3.342, 24.394],
    stops: [
      [0.092, '#FFC6D2'],
      [0.15, '#FDA4B4'],
      [0.224, '#FD90A2'],
      [0.356, '#F87E7C'],
      [0.648, '#EE521D'],
      [0.735, '#EB4500'],
      [0.99, '#D52500'],
    ],
  },
  face: {
    from: [25.298, -6.767],
    to: [7.214, 35.307],
    stops: [
      [0.108, 'white'],
      [0.383, '#FEF6F2', 0.95],
      [0.579, '#FBDACC', 0.8],
      [0.753, '#F5AA8B', 0.55],
      [0.981, '#EB4500', 0],
    ],
  },
  rightStripe: {
    from: [16.807, 1.155],
    to: [32.378, 23.248],
    stops: [
      [0.384, '#FD90A2'],
      [0.568, '#F5705D'],
      [0.821, '#ED5017'],
      [1, '#EB4500'],
    ],
  },
  leftStripe: {
    from: [14.648, 23.479],
    to: [16.274, 5.845],
    stops: [
      [0, '#EB4500'],
      [0.38, '#EE521C', 0.82],
      [0.672, '#F3694F', 0.51],
      [1, '#FD90A2', 0],
    ],
  },
  innerLeftEar: {
    from: [11.085, 10.959],
    to: [-8.221, 4.462],
    stops: [
      [0.217, '#EB4500'],
      [0.824, '#ED6950', 0],
    ],
  },
};

/** From a centre outwards. */
const circles: Record<string, { centre: [number, number]; radius: number; stops: Stops }> = {
  lowerLeftRim: { centre: [16.61, 7.778], radius: 18.55, stops: drawRim('#C42A00') },
  lowerRim: { centre: [16.585, 0.014], radius: 18.55, stops: drawRim('#ED6950') },
  nose: { centre: [23.242, 13.384], radius: 5.64, stops: EYES_AND_NOSE },
  rightEye: { centre: [25.618, 9.824], radius: 3.63, stops: EYES_AND_NOSE },
  leftEye: { centre: [16.575, 14.016], radius: 4.75, stops: EYES_AND_NOSE },
};

/**
 * The offset is the key, so the stops of one gradient need different offsets.
 */
const drawStops = (stops: Stops) =>
  stops.map(([offset, color, opacity]) => (
    <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
  ));

/** The head of the bot that recommends courses, 28 wide and 24 high. `id` goes before the names of its gradients. */
export function PimHead({ id }: { id: string }) {
  // With the id `a`, `fill('skin')` gives `url(#askin)`, which has to equal an id set in the
  // definitions below. The name is a plain string, so the compiler doesn't notice one that stands
  // in neither table.
  const fill = (name: string) => `url(#${id}${name})`;
  return (
    <>
      <Path d={outlines.rightEar} fill={fill('rightEar')} />
      <Path d={outlines.rightEar} fill={fill('rightSheen')} opacity={0.6} />
      <Path d={outlines.head} fill={fill('skin')} />
      <Path d={outlines.head} fill={fill('lowerLeftRim')} opacity={0.5} />
      <Path d={outlines.leftEar} fill={fill('leftSheen')} opacity={0.6} />
      <Path d={outlines.face} fill={fill('face')} />
      <Path d={outlines.head} fill={fill('lowerRim')} opacity={0.35} />
      <Path d={outlines.rightStripe} fill={fill('rightStripe')} />
      <Path d={outlines.nose} fill={fill('nose')} />
      <Ellipse cx={24.55} cy={11.1} rx={0.65} ry={0.7} fill={fill('rightEye')} />
      <Path d={outlines.mouth} fill="#5B3800" />
      <Circle cx={24.4} cy={11.3} r={0.18} fill="white" />
      <Path d={outlines.leftStripe} fill={fill('leftStripe')} />
      <Circle cx={14.993} cy={15.583} r={0.948} fill={fill('leftEye')} />
      <Circle cx={14.65} cy={15.85} r={0.25} fill="white" />
      <Path d={outlines.innerLeftEar} fill={fill('innerLeftEar')} opacity={0.8} />
      <Definitions>
        {Object.entries(lines).map(([name, { from, to, stops }]) => (
          <LinearGradient
            key={name}
            id={`${id}${name}`}
            gradientUnits="userSpaceOnUse"
            x1={from[0]}
            y1={from[1]}
            x2={to[0]}
            y2={to[1]}
          >
            {drawStops(stops)}
          </LinearGradient>
        ))}
        {Object.entries(circles).map(([name, { centre, radius, stops }]) => (
          <RadialGradient
            key={name}
            id={`${id}${name}`}
            gradientUnits="userSpaceOnUse"
            cx={centre[0]}
            cy={centre[1]}
            r={radius}
          >
            {drawStops(stops)}
          </RadialGradient>
        ))}
      </Definitions>
    </>
  );
}
