import { Circle, Path } from 'react-native-svg';
import { Picture, type PictureProps } from './Picture';

interface ProfileCardPictureProps {
  properties: PictureProps;
  disc: string;
  /** Drawn in white, and once more behind it as its shadow. */
  glyph: string;
  shadow: { fill: string; opacity?: number };
  dots: { cx: number; cy: number; r: number }[];
}

/** What the pictures on the cards of the profile have in common. */
export const ProfileCardPicture = ({ properties, disc, glyph, shadow, dots }: ProfileCardPictureProps) => (
  <Picture canvas={{ width: 44, height: 44 }} properties={properties}>
    {() => (
      <>
        <Circle cx={22} cy={22} r={22} fill={disc} />
        {dots.map((dot) => (
          <Circle key={dot.cx} {...dot} fill="white" />
        ))}
        <Path d={glyph} {...shadow} transform="translate(-1.96 1.96)" />
        <Path d={glyph} fill="white" />
      </>
    )}
  </Picture>
);
