import { StyleSheet } from 'react-native';
import { BoostEmblem } from './BoostEmblem';
import { Picture, type PictureProps } from './Picture';

const WHITE = { disc: 'rgba(255, 255, 255, 0.2)', dots: 'white', shadow: 'rgba(255, 255, 255, 0.6)', bolt: 'white' };

/** The mark of the boost in faint white, for a coloured ground. */
export const BoostResultsBackgroundIllustration = ({ style, ...properties }: PictureProps) => (
  <Picture canvas={{ width: 311, height: 311 }} properties={{ ...properties, style: [styles.faint, style] }}>
    {() => <BoostEmblem x={155.5} y={155.5} radius={155.5} colors={WHITE} />}
  </Picture>
);

const styles = StyleSheet.create({
  // The whole picture at once: faded one by one, its parts would show through each other.
  faint: { opacity: 0.1 },
});
