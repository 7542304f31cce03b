import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useByClock } from '@/components/hooks/useByClock';
import { TRCountDown } from '@/components/status/TRCountDown/TRCountDown';
import { t } from '@/i18n/i18n';
import { fetchTraining } from '@/modules/trainings/actions';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';
import { Milliseconds, TimeHelper } from '@/utils/TimeHelper';

const color = defaultColors.default.blue.secondary900;

/** The date is written in UTC. */
const getSecondsUntil = (delayDate: string | null): number =>
  delayDate ? Number(TimeHelper.formatUtcWithDate(delayDate, 'X')) - Number(TimeHelper.currentUtcDate('X')) : 0;

/** Milliseconds until the platform is asked again, whose clock can be behind. Each pause is twice as long. */
const FIRST_PAUSE = 10 * Milliseconds.second;

interface TRStepCountdownProps {
  trainingId: number;
  delayDate: string | null;
}

/** In place of a step whose module opens later. It gives way once the course says that it is open. */
export function TRStepCountdown({ trainingId, delayDate }: TRStepCountdownProps) {
  const dispatch = useDispatch();
  const isDue = useByClock(() => delayDate !== null && getSecondsUntil(delayDate) <= 0);
  useEffect(() => {
    if (!isDue) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const load = (pause: number) => {
      dispatch(fetchTraining(trainingId));
      timer = setTimeout(load, pause, 2 * pause);
    };
    load(FIRST_PAUSE);
    return () => clearTimeout(timer);
  }, [dispatch, trainingId, isDue]);

  const [opening, setOpening] = useState(() => ({ delayDate, until: getSecondsUntil(delayDate) }));
  if (opening.delayDate !== delayDate) setOpening({ delayDate, until: getSecondsUntil(delayDate) });

  return (
    <View style={styles.page} testID="step-countdown">
      <TRStyledText align="center" color={color} style={styles.title}>
        {t('module_not_accessible')}
      </TRStyledText>
      <TRCountDown
        until={opening.until}
        size={28}
        digitStyle={styles.digitBox}
        digitTxtStyle={styles.digit}
        timeLabels={{ d: t('days'), h: t('hours'), m: t('minutes'), s: t('seconds') }}
        timeLabelStyle={styles.label}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginBottom: Metrics.GRIDx3 },
  digitBox: { backgroundColor: defaultColors.transparent },
  digit: { color },
  label: {
    ...fontsScales.s,
    marginHorizontal: Metrics.GRIDx1 / 2,
    marginVertical: 0,
    color: defaultColors.grey.medium,
  },
});
