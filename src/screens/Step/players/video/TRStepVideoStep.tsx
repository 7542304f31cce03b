import { memo, useEffect, useEffectEvent, useState } from 'react';
import { Dimensions, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { UploadType } from '@/modules/steps/constants';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { defaultColors } from '@/theme/colors';
import { doNothing } from '@/utils/doNothing';
import type { Size } from '../document/fitPicture';
import { EmbeddedFilm } from './EmbeddedFilm';
import { Film } from './Film';
import type { TRStepVideoStepProps } from './types';
import { usePosition } from './usePosition';
import { useShownFilm } from './useShownFilm';

const PLAYED: (string | undefined)[] = ['regular', UploadType.Upload, undefined];

/** The film of a step, or the page of another site that plays it. */
export const TRStepVideoStep = memo(function TRStepVideoStep(props: TRStepVideoStepProps) {
  const { content } = props;
  const isEmbedded = content?.type === UploadType.Embed;
  if (!content || !(isEmbedded || PLAYED.includes(content.type))) return null;
  return <Area {...props} isEmbedded={isEmbedded} />;
});

function Area({ isEmbedded, ...props }: TRStepVideoStepProps & { isEmbedded: boolean }) {
  const {
    content: { url, systemUri } = {},
    stepHasDescription = false,
    hasTimeToSpend = false,
    isTimeElapsed = false,
    isVideoOnlyValidatedWhenCompleted = false,
    isVideoAutoPlayEnabled = false,
    isFullscreen = false,
    onFullScreen = doNothing,
    validateStep = doNothing,
    onShouldPauseMinTimeSpent = doNothing,
  } = props;
  const film = useShownFilm(systemUri ? FILE_SYSTEM_PATH + systemUri : url, isEmbedded);
  const place = usePosition(props);
  const [size, setSize] = useState<Size>(() => Dimensions.get('window'));

  // Nobody knows what a page of another site plays: its time runs from the start, whatever becomes of the page.
  const isTimePaused = !isEmbedded && (film.isBroken || !isVideoAutoPlayEnabled);
  const open = useEffectEvent(() => onShouldPauseMinTimeSpent(isTimePaused));
  useEffect(() => open(), []);
  const fail = (errorText: string, isFinal?: boolean) => {
    if (!isEmbedded) onShouldPauseMinTimeSpent(true);
    film.fail(errorText, isFinal);
  };

  // Its button for that is gone with the film.
  const isStuck = film.isBroken && isFullscreen;
  const leaveFullscreen = useEffectEvent(() => onFullScreen(false));
  useEffect(() => {
    if (isStuck) leaveFullscreen();
  }, [isStuck]);

  const isDoneByTime = isTimeElapsed && (isEmbedded || !isVideoOnlyValidatedWhenCompleted);
  const validate = useEffectEvent(() => validateStep(hasTimeToSpend));
  // biome-ignore lint/correctness/useExhaustiveDependencies: A step whose time comes into force is reported once more.
  useEffect(() => {
    if (isDoneByTime) validate();
  }, [isDoneByTime, hasTimeToSpend]);

  const Player = isEmbedded ? EmbeddedFilm : Film;
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => setSize(nativeEvent.layout)}
      style={[styles.area, stepHasDescription && { flexGrow: 0, flexBasis: 0.75 * Dimensions.get('window').height }]}
      testID="video_step_screen"
    >
      {film.address && !film.isBroken ? (
        <Player
          key={film.address}
          {...props}
          address={film.address}
          place={place}
          size={size}
          onPlaying={film.notePlaying}
          onStall={film.stall}
          onError={fail}
        />
      ) : film.address && !film.isFinal ? (
        <TREmptyContentWithButton {...broken} text={film.errorText} buttonText={t('retry')} onPress={film.retry} />
      ) : (
        <TREmptyContent {...broken} text={film.errorText ?? t('something_went_wrong')} />
      )}
    </View>
  );
}

const broken = { iconName: 'fa-solid fa-circle-play', color: defaultColors.foundations.white } as const;

const styles = StyleSheet.create({
  area: { flexGrow: 1, flexShrink: 1, flexBasis: 0, overflow: 'hidden', backgroundColor: defaultColors.black },
});
