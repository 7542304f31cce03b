/*
 * Draws the head of the bot, moved and enlarged 2.0533 times, above a flat ellipse that serves as
 * its shadow. The id from Picture goes to the head and to the shadow's gradient alike, so two such
 * pictures on a page keep their gradients apart.
 */
import { Ellipse, G, LinearGradient, Stop } from 'react-native-svg';
import { Definitions, Picture, type PictureProps } from './Picture';
import { PimHead } from './PimHead';

/**
 * Offsets double as React keys, so no two may be equal. The gradient runs from x -21.998 to
 * 64.807, but the ellipse covers only 18.664 to 40.338, so just the offsets from about 0.47 to
 * 0.72 show.
 */
const SHADOW = [
  [0.144, '#D52500'],
  [0.152, '#D22500'],
  [0.367, '#9C2500'],
  [0.566, '#702500'],
  [0.744, '#512500'],
  [0.895, '#3E2500'],
  [1, '#382501'],
] as const;

/** The bot asks about cookies: its head above a shadow on the ground. */
export const CookieIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 59, height: 57 }} properties={properties}>
    {(id) => (
      <>
        <G transform="translate(0.983 0.622) scale(2.0533)">
          <PimHead id={id} />
        </G>
        <Ellipse cx={29.501} cy={54.423} rx={10.837} ry={2.28} fill={`url(#${id}shadow)`} opacity={0.1} />
        <Definitions>
          <LinearGradient
            id={`${id}shadow`}
            gradientUnits="userSpaceOnUse"
            x1={-21.998}
            y1={54.423}
            x2={64.807}
            y2={54.423}
          >
            {SHADOW.map(([offset, color]) => (
              <Stop key={offset} offset={offset} stopColor={color} />
            ))}
          </LinearGradient>
        </Definitions>
      </>
    )}
  </Picture>
);
