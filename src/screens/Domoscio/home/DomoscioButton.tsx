import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toSmallLetters } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
// The rest of the toolkit comes with its own screens.
import { getMemosTimeline } from '../toolkit/timeline';
import { usePendingMemos, useRenewal } from '../usePendingMemos';

type Status =
  | { status: 'UpToDate' }
  /** `extra` are questions to answer today, or the days before the next ones. */
  | { status: 'TodayMemos' | 'NextMemos'; extra: number };

const UP_TO_DATE: Status = { status: 'UpToDate' };

function getStatus({ todayMemos, nextMemos }: ReturnType<typeof getMemosTimeline>): Status {
  if (todayMemos.total > 0 || todayMemos.reviews > 0) return { status: 'TodayMemos', extra: todayMemos.reviews };
  return nextMemos.total > 0 ? { status: 'NextMemos', extra: nextMemos.days } : UP_TO_DATE;
}

function getTexts(status: Status): [string, string] {
  if (status.status === 'UpToDate')
    return [t('domoscio.domoscio_landing_page'), t('domoscio.home.check_your_progress')];
  const { extra } = status;
  return status.status === 'TodayMemos'
    ? [String(extra), toSmallLetters(t('domoscio.home.today', { count: extra }))]
    : [t('day', { count: extra }), toSmallLetters(t('domoscio.home.next'))];
}

const openMemorisation = () => NavigationService.navigate('Domoscio');

/** Home's way to the memorisation: what is due, or when. */
export function DomoscioButton({ contentContainerStyle }: { contentContainerStyle?: StyleProp<ViewStyle> }) {
  const { primary } = useCustomizationColors();
  const { isLoading, fetchMemos } = usePendingMemos();
  const [status, setStatus] = useState<Status>();
  useRenewal(
    () =>
      void fetchMemos().then((reviews) =>
        setStatus((former = UP_TO_DATE) => (reviews ? getStatus(getMemosTimeline(reviews)) : former)),
      ),
  );

  if (!status && !isLoading) return null;
  const [first, second] = status ? getTexts(status) : [];
  return (
    <View style={contentContainerStyle} testID="home-list-domoscio">
      {status ? (
        <TRTouchableOpacity role="button" onPress={openMemorisation} style={styles.row} testID="home-list-domoscio-row">
          <View style={styles.icon}>
            <TRIcon name="fa-solid fa-brain-circuit" size={20} color={primary} />
          </View>
          <View style={[styles.texts, status.status === 'UpToDate' && styles.apart]}>
            <TRStyledText type="bold" color={primary}>
              {first}
            </TRStyledText>
            <TRStyledText type="semiBold">{second}</TRStyledText>
          </View>
          <Chevron size={16} />
        </TRTouchableOpacity>
      ) : (
        <TRDomoscioButtonLoader />
      )}
    </View>
  );
}

/** As high as the row, or all below would jump. */
const TRDomoscioButtonLoader = () => (
  <View aria-hidden style={styles.row} testID="home-domoscio-loader">
    <TRShimmer width={ICON_ROOM} height={ICON_ROOM} borderRadius={ICON_ROOM / 2} />
    <View style={styles.texts}>
      <TRShimmer width={170} height={15} borderRadius={15} />
    </View>
    <TRShimmer width={16} height={16} borderRadius={8} />
  </View>
);

const ICON_ROOM = 28;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    // Two lines of text.
    minHeight: 80,
    padding: Spacing.NORMAL_PADDING,
  },
  icon: { alignItems: 'center', justifyContent: 'center', width: ICON_ROOM, height: ICON_ROOM },
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 5 },
  apart: device.isTablet() ? { justifyContent: 'space-between' } : { flexDirection: 'column' },
});
