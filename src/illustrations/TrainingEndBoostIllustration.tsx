import { Circle } from 'react-native-svg';
import { BoostEmblem } from './BoostEmblem';
import { Picture, type PictureProps } from './Picture';

const PINK = '#FB91A3';
const HALOS = [
  { r: 55.794, opacity: 0.06 },
  { r: 45.559, opacity: 0.11 },
];

/** The mark of the boost, cut off by the corner of its card. */
export const TrainingEndBoostIllustration = (properties: PictureProps) => (
  <Picture canvas={{ width: 95, height: 87 }} properties={properties}>
    {() => (
      <>
        {HALOS.map((halo) => (
          <Circle key={halo.r} cx={58} cy={58} fill={PINK} stroke={PINK} {...halo} />
        ))}
        <BoostEmblem
          x={58}
          y={58}
          radius={35.824}
          colors={{ disc: PINK, dots: 'white', shadow: '#F3768B', bolt: 'white' }}
        />
      </>
    )}
  </Picture>
);
