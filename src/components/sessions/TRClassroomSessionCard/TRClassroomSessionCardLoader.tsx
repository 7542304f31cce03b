import { View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { CardFrame, type CardWidth } from '@/components/cards/CardFrame/CardFrame';
import { layouts } from './layouts';
import { ICON_SIZE, PICTURE_SIZE, sessionStyles } from './sessionStyles';

const Line = ({ width }: { width: number }) => (
  <View style={sessionStyles.row}>
    <TRShimmer width={ICON_SIZE} height={ICON_SIZE} />
    <TRShimmer width={width} height={14} />
  </View>
);

const { titleHeight } = layouts['card-training-upcoming-sessions-dashboard'];

/** Stands for a session's card on the home screen. */
export const TRClassroomSessionCardLoader = (width: Pick<CardWidth, 'standardWidth'>) => (
  <CardFrame {...width}>
    <View style={sessionStyles.content}>
      <View style={{ minHeight: titleHeight }}>
        <TRShimmer width="70%" height={16} />
      </View>
      <View style={sessionStyles.facts}>
        <Line width={220} />
        <Line width={120} />
      </View>
      <View style={sessionStyles.rule} />
      <View style={sessionStyles.row}>
        <TRShimmer width={PICTURE_SIZE} height={PICTURE_SIZE} />
        <TRShimmer width={140} height={14} />
      </View>
    </View>
  </CardFrame>
);
