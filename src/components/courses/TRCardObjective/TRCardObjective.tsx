import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { CoursePicture } from '@/components/cards/CoursePicture/CoursePicture';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { focus } from '@/platform/focus';
import { Metrics } from '@/theme/Metrics';
import { objectiveStyles } from './frame';

interface TRCardObjectiveProps {
  id: number;
  title: string;
  /** Address of the picture. */
  imageUrl?: string;
  /** Percent. */
  progress: number;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** Of what is pressed, which lies around the card. */
  wrapperStyle?: StyleProp<ViewStyle>;
  /** Also begins the identifiers of the card's parts. */
  testID?: string;
}

/** One of the learner's goals. */
export const TRCardObjective = memo(function TRCardObjective({
  id,
  title,
  imageUrl = '',
  progress,
  onPress,
  containerStyle,
  wrapperStyle,
  testID = 'card-objective',
}: TRCardObjectiveProps) {
  return (
    <TRTouchableOpacity
      {...focus.ringProps}
      role="button"
      onPress={() => onPress()}
      style={[objectiveStyles.pressArea, wrapperStyle]}
      testID={testID}
    >
      <View style={[objectiveStyles.card, containerStyle]}>
        <CoursePicture arrangement="compact" uri={imageUrl} recyclingKey={String(id)} />
        <View style={objectiveStyles.title}>
          <TRStyledText type="title3" useDefaultLineHeight numberOfLines={2} testID={`${testID}-title`}>
            {title}
          </TRStyledText>
        </View>
        <View style={objectiveStyles.progress}>
          <TRStyledText type="progress" testID={`${testID}-progress`}>{`${progress}%`}</TRStyledText>
          <TRProgressBar progress={progress} height={Metrics.GRIDx1} rounded />
        </View>
      </View>
    </TRTouchableOpacity>
  );
});
