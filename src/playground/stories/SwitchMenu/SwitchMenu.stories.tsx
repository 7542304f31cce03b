import { Dimensions, StyleSheet } from 'react-native';
import { TRSwitchMenu } from '@/components/fields/TRSwitchMenu/TRSwitchMenu';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { CenterView } from '@/playground/CenterView';
import type { StoryGroup } from '@/playground/types';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

const isLandscape = Metrics.isLandscape(ScreenOrientation.getScreenOrientation());
const sideSpace = isLandscape ? DeviceInsets.getHorizontalSpace() : 0;
const menuWidth = Dimensions.get('window').width - 2 * Metrics.PAGE_PADDING - 2 * sideSpace;

const ITEMS = ['First item', 'Second item'];

const styles = StyleSheet.create({
  menu: { marginBottom: Metrics.GRIDx6, marginHorizontal: Metrics.PAGE_PADDING },
});

const group: StoryGroup = {
  name: 'SwitchMenu',
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [
    {
      name: 'default',
      render: () => (
        <TRSwitchMenu
          items={ITEMS}
          menuWidth={menuWidth}
          position={0}
          onPress={doNothing}
          containerStyle={styles.menu}
        />
      ),
    },
  ],
};

export default group;
