import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { Pulsing } from './motion';
import { TRCustomLoaderBubbles } from './TRCustomLoaderBubbles';

/** Stands in the place of a login body's card while it is busy. */
export function TRLoginWaiting({ label = '' }: { label?: string }) {
  const { loginFontColor } = useCustomizationColors();
  return (
    <View style={styles.box} testID="login-page-waiting">
      <Pulsing kind="text">
        <TRStyledText type="lBold" align="center" color={loginFontColor}>
          {label}
        </TRStyledText>
      </Pulsing>
      <TRCustomLoaderBubbles color={loginFontColor} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
