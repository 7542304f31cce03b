import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { usePictureRatio } from '@/components/hooks/usePictureRatio';
import type { Zoom } from '@/components/media/TRZoomView/TRZoomView';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { AreaSize } from '@/modules/questions/selectors/hotSpots';
import type { Marker, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { device } from '@/platform/device';
import type { Place } from '@/platform/pressPlace/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';
import type { StoreAnswer } from '../types';
import { useNextFocus } from '../useNextFocus';
import { HotSpotPicture } from './HotSpotPicture';
import { Motion } from './Motion';
import { CorrectedMark, ExpectedArea, PlacedMark } from './marks';

interface TRQuestionsImageHotSpotQuestionProps {
  content: QuestionRecord;
  stepState: QuestionState;
  storeAnswer: StoreAnswer<Marker[]>;
  /** What the learner has marked. In the correction the upper left corners of the expected areas. */
  markers?: Marker[];
  correctAreasSizes?: AreaSize[];
  /** In the correction what the learner has marked. */
  userAnswersMarkers?: Marker[];
  isSwiping?: boolean;
  showQuizCorrection?: boolean;
  isBoost?: boolean;
  testID?: string;
}

const NONE: never[] = [];
const MIDDLE: Marker = { x: 0.5, y: 0.5 };

/** Spots that are to be found on a picture. */
export function TRQuestionsImageHotSpotQuestion({
  content,
  stepState,
  storeAnswer,
  markers = NONE,
  correctAreasSizes = NONE,
  userAnswersMarkers = NONE,
  isSwiping = false,
  showQuizCorrection = true,
  isBoost = false,
  testID,
}: TRQuestionsImageHotSpotQuestionProps) {
  const uri = content.questionImage ?? '';
  const ratio = usePictureRatio(uri);
  const zoom = useRef<Zoom>(null);
  const picture = useRef<View>(null);
  const lastMarker = useRef<View>(null);
  const nextFocus = useNextFocus();

  if (uri && ratio === undefined) return <TRLoader />;

  const expected = content.answerNumber ?? 0;
  const isAnswering = stepState === STATE_IN_PROGRESS;
  const isCorrection = stepState === STATE_CORRECTION;

  const store = (changed: Marker[]) => storeAnswer(content.idStep, content.questionanswerId, changed);
  const add = (place?: Place) => {
    if (isSwiping) return;
    if (!place) nextFocus.current = lastMarker;
    // Otherwise the marker would stand beside the place that was pressed.
    zoom.current?.fit();
    store([...markers, place ?? MIDDLE]);
  };
  const remove = (index: number) => {
    nextFocus.current = picture;
    store(markers.filter((_, other) => other !== index));
  };

  const drawPlaced = (marker: Marker, index: number) => (
    <PlacedMark
      key={index}
      ref={index === markers.length - 1 ? lastMarker : undefined}
      marker={marker}
      number={index + 1}
      disabled={!isAnswering}
      onPress={() => remove(index)}
      onMove={(moved) => store(markers.map((other, place) => (place === index ? moved : other)))}
    />
  );
  const drawCorrected = (marker: Marker, index: number) => (
    <CorrectedMark key={index} marker={marker} number={index + 1} isHit={content.answerTally?.[index] === 1} />
  );
  const drawArea = (corner: Marker, index: number) => {
    const size = correctAreasSizes[index];
    return size && <ExpectedArea key={index} corner={corner} size={size} />;
  };

  return (
    <QuestionFrame
      content={content}
      instructions={t('imagehotspot_instructions')}
      stepState={stepState}
      isBoost={isBoost}
      testID={testID}
    >
      {!isCorrection && (
        <View style={styles.counter} aria-live="polite">
          {expected > 0 && <TRStyledText>{`${markers.length}/${expected}`}</TRStyledText>}
          {markers.length === expected && (
            <Motion kind="bounceIn">
              <TRIcon name="fa-solid fa-circle-check" size={20} color={defaultColors.grey.light} />
            </Motion>
          )}
        </View>
      )}
      <View ref={picture} style={styles.picture} testID="imagehotspot_question_container">
        {ratio !== undefined && uri !== '' && (
          <HotSpotPicture
            ref={zoom}
            uri={uri}
            ratio={ratio}
            disabled={!isAnswering || markers.length >= expected}
            onPress={add}
          >
            {isCorrection ? userAnswersMarkers.map(drawCorrected) : markers.map(drawPlaced)}
            {isCorrection && showQuizCorrection && markers.map(drawArea)}
          </HotSpotPicture>
        )}
      </View>
    </QuestionFrame>
  );
}

const styles = StyleSheet.create({
  counter: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.GRIDx1,
    height: Metrics.GRIDx5,
    // The frame already keeps some room.
    marginTop: Spacing.BIGGER_PADDING - (device.isTablet() ? 0 : 6) - Metrics.GRIDx3,
  },
  picture: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: Metrics.GRIDx3 },
});
