import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import {
  TRTouchableOpacity,
  type TRTouchableOpacityProps,
} from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';

interface DomButtonProps extends Omit<TRTouchableOpacityProps, 'onPress' | 'style' | 'children'> {
  children: ReactNode;
  type?: 'primary' | 'secondary';
  onClickCallback?: () => void;
  disabled?: boolean;
  /** False keeps a disabled button as clear as any other. */
  displayDisabled?: boolean;
  icon?: IconName;
  /** Over the button's own style. */
  additionnalClass?: StyleProp<ViewStyle>;
}

const { white } = defaultColors.domoscio.text;

/** The button of the memorisation screens. */
export function DomButton({
  children,
  type = 'primary',
  onClickCallback,
  disabled = false,
  displayDisabled = true,
  icon,
  additionnalClass,
  ...rest
}: DomButtonProps) {
  const { primary } = useCustomizationColors();
  const isPrimary = type === 'primary';
  const color = isPrimary ? white : primary;
  return (
    <View style={disabled && displayDisabled && styles.disabled}>
      <TRTouchableOpacity
        role="button"
        disabled={disabled}
        onPress={() => onClickCallback?.()}
        style={[
          styles.button,
          { borderColor: primary, backgroundColor: isPrimary ? primary : white },
          additionnalClass,
        ]}
        {...rest}
      >
        {icon && <TRIcon name={icon} size={20} color={color} />}
        <TRStyledText isDomoscio type="sBold" align="center" color={color}>
          {children}
        </TRStyledText>
      </TRTouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.6 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 40,
    paddingVertical: 5,
    paddingHorizontal: 16,
    borderWidth: 2,
    borderRadius: 48,
  },
});
