import { StyleSheet } from 'react-native';
import { useStore } from 'react-redux';
import { TRCardImage } from '@/components/cards/TRCardImage/TRCardImage';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import type { RootState } from '@/store/current';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { CARD_HEIGHT, type MyLearningCard } from './cards';

const isTablet = device.isTablet();
const TITLE = isTablet ? ({ type: 'lBold' } as const) : undefined;
const DESCRIPTION = { type: isTablet ? 'subtitle1' : 'subtitle' } as const;

/** Leads to one part of the learning area. */
export function HubCard({ card }: { card: MyLearningCard }) {
  const { getState } = useStore<RootState>();
  const { title, description, Illustration, width, height, room = width, route, initialTabSelector } = card;

  const open = () =>
    NavigationService.push(route, initialTabSelector && { initialTabIndex: initialTabSelector(getState()) });

  return (
    <TRCardImage
      title={t(title)}
      subtitle={t(description)}
      titleProps={TITLE}
      subtitleProps={DESCRIPTION}
      imageComponent={<Illustration width={width} height={height} />}
      imageWidth={room}
      onPress={open}
      cardStyleContainer={styles.card}
      testID={`my_learning_card_${title}`}
    />
  );
}

const styles = StyleSheet.create({ card: { height: CARD_HEIGHT, marginBottom: Spacing.NORMAL_PADDING } });
