import type { StyleProp, ViewStyle } from 'react-native';
import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import type { IconName } from '@/theme/icons/names';

export interface TabRoute {
  key: string;
  title: string;
  /** Start of the test identifier of the tab's button. By default the key. */
  testID?: string;
  icon?: IconName;
  /** Count after the title. */
  badge?: number;
  fontFamily?: string;
}

export interface TabBarLook {
  /** Of the bar. */
  tabStyle?: StyleProp<ViewStyle>;
  /** Of the line under the selected tab, by default the company's. */
  tabColor?: string;
  /** Of the selected tab's title, by default the company's. */
  labelColor?: string;
  /** Makes the bar a zone of a product tour, if there are any. */
  tabTourGuideProps?: Partial<TRTourGuideZoneProps>;
  testID?: string;
}
