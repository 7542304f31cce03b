/*
 * Draws the card of a finished course: the title row and, below a dividing line, one row for each
 * result. The end page shows it alone and without a border. A path's list shows it with a border
 * among its neighbours and uses its layout event to find where to scroll.
 */
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import type { EndInfo } from '@/modules/trainings/types';
import { device } from '@/platform/device';
import type { PictureSource } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { outline, TitleRow } from './FinishParts';

/**
 * The same sizes as in TRTrainingFinishPathItem, so that pictures and titles match when both kinds
 * of card stand in one list: 48 and 25 on a phone, 56 and 37.5 on a tablet.
 */
const isTablet = device.isTablet();
export const IMAGE_SIZE = isTablet ? 56 : 48;
export const ICON_SIZE = isTablet ? 37.5 : 25;

interface TRTrainingFinishItemProps {
  image?: PictureSource | null;
  title: string;
  /**
   * The title of an info is both the translation key and the React key, so it must be unique
   * within the list. Without infos the dividing line goes too.
   */
  infos?: EndInfo[];
  showBorder?: boolean;
  isCompleted?: boolean;
  /**
   * Sits on the outermost view, so the reported y is relative to whatever the caller puts the card
   * in.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** A finished course with its results. */
export const TRTrainingFinishItem = ({
  image,
  title,
  infos = [],
  showBorder = false,
  isCompleted = false,
  onLayout,
}: TRTrainingFinishItemProps) => (
  <View onLayout={onLayout} style={[styles.card, showBorder && outline]} testID="training-finish-item">
    <TitleRow image={image} imageSize={IMAGE_SIZE} iconSize={ICON_SIZE} title={title} isCompleted={isCompleted} />
    {infos.length > 0 && (
      <View style={styles.infos}>
        {infos.map((info) => (
          <View key={info.title} style={styles.info}>
            <TRIcon name={info.icon} size={14} />
            <TRStyledText type="semiBold" style={styles.infoTitle}>
              {t(info.title)}
            </TRStyledText>
            <TRStyledText>{info.value}</TRStyledText>
          </View>
        ))}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: Metrics.GRIDx2,
    padding: Metrics.GRIDx3,
    borderRadius: Metrics.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
  infos: {
    gap: Metrics.GRIDx2,
    paddingTop: Metrics.GRIDx2,
    borderTopWidth: 1,
    borderTopColor: defaultColors.foundations.outlineCards,
  },
  info: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  infoTitle: { flex: 1 },
});
