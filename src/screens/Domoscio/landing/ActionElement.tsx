import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { ReviewRecord } from '@/modules/memorisation/answers';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { DomButton } from '../DomButton';
import { dayBetween } from '../toolkit/days';
import { computeContentsForTest } from '../toolkit/session';
import { domToolkit } from '../toolkit/styles/domToolkit';
import { LATER } from '../toolkit/timeline';

interface ActionElementProps {
  /** The circle, or the text beside it. */
  display: 'element' | 'label';
  /** "2024-03-05", or `LATER`. */
  day: string;
  reviews: ReviewRecord[];
  acceptedChallenges: ReviewRecord[];
}

const { domoscio } = defaultColors;
const { domButtonCircle, domButtonCircleBorder, domFlexPerfect } = domToolkit;

const isTablet = device.isTablet();

const ARROW = isRTLMode() ? '\u2190' : '\u279c';

const Title = ({ children }: { children: string }) => (
  <TRStyledText isDomoscio type="bold">
    {children}
  </TRStyledText>
);

function Start({ display, reviews }: Pick<ActionElementProps, 'display' | 'reviews'>) {
  const { primary } = useCustomizationColors();
  const start = () =>
    NavigationService.navigate('DomoscioLearningSession', { contents: computeContentsForTest(reviews) });

  if (display === 'element')
    return (
      <TRTouchableOpacity
        role="button"
        aria-label={`${reviews.length}, ${t('domoscio.actions.to_do_today')}`}
        onPress={start}
        style={[domButtonCircle, domFlexPerfect, { backgroundColor: primary }]}
        testID="domoscio-start-circle"
      >
        <TRStyledText isDomoscio type="bigNumber" align="center" color={domoscio.text.white}>
          {reviews.length}
        </TRStyledText>
      </TRTouchableOpacity>
    );
  const label = `${t('domoscio.actions.lets_go')} \u00a0 ${ARROW}`;
  return (
    <View style={styles.start}>
      <Title>{t('domoscio.actions.to_do_today')}</Title>
      <DomButton onClickCallback={start} additionnalClass={styles.button} testID="domoscio-start">
        <TRStyledText isDomoscio type={isTablet ? 'bold' : 'sBold'} color={domoscio.text.white}>
          {label}
        </TRStyledText>
      </DomButton>
    </View>
  );
}

function Done({ display, isPending }: Pick<ActionElementProps, 'display'> & { isPending: boolean }) {
  if (display === 'label')
    return <Title>{t(isPending ? 'domoscio.actions.not_up_to_date' : 'domoscio.actions.up_to_date')}</Title>;
  if (isPending)
    return (
      <View style={[domButtonCircle, domFlexPerfect]}>
        <TRIcon name="fa-solid fa-hourglass-clock" size={40} color="#a7a7a7" />
      </View>
    );
  return (
    <View style={[domButtonCircleBorder, domFlexPerfect, styles.done]}>
      <TRIcon name="fa-solid fa-check" size={30} color={domoscio.status.success} />
    </View>
  );
}

const CLOCK: IconName = 'fa-solid fa-clock';

function Coming({ display, day, reviews }: Pick<ActionElementProps, 'display' | 'day' | 'reviews'>) {
  const isLater = day === LATER;
  if (display === 'label')
    return isLater ? null : <Title>{t('domoscio.actions.in_nb_of_days', { count: dayBetween(day) })}</Title>;
  return (
    <View style={[domButtonCircle, domFlexPerfect, styles.coming]}>
      {isLater ? (
        <TRIcon name="fa-solid fa-circle-plus" size={20} color={domoscio.surface.icon} />
      ) : (
        <>
          <TRStyledText isDomoscio type="bigNumber" align="center" color={domoscio.text.disabledGrey}>
            {reviews.length}
          </TRStyledText>
          <TRIcon name={CLOCK} size={20} color={domoscio.surface.icon} style={styles.clock} />
        </>
      )}
    </View>
  );
}

/** One day of the timeline. */
export function ActionElement({ display, day, reviews, acceptedChallenges }: ActionElementProps) {
  if (dayBetween(day) !== 0) return <Coming display={display} day={day} reviews={reviews} />;
  if (reviews.length > 0) return <Start display={display} reviews={reviews} />;
  return <Done display={display} isPending={acceptedChallenges.length > 0} />;
}

const styles = StyleSheet.create({
  start: isTablet
    ? { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', width: '100%' }
    : { alignItems: 'flex-start', gap: 5 },
  button: { alignSelf: 'flex-start' },
  done: { borderColor: domoscio.borders.success, backgroundColor: domoscio.surface.success },
  coming: { backgroundColor: domoscio.borders.subtleGrey },
  clock: { position: 'absolute', top: 0, end: -2 },
});
