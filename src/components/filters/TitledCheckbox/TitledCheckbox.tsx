import { View } from 'react-native';
import { TRCheckboxWithLabel } from '@/components/fields/TRCheckboxWithLabel/TRCheckboxWithLabel';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { toCapitals } from '@/i18n/letterCase';
import { Metrics } from '@/theme/Metrics';

interface TitledCheckboxProps {
  /** Shown in capitals. */
  title: string;
  label: string;
  isSelected: boolean;
  onPress: () => void;
  testID: string;
}

export const TitledCheckbox = ({ title, isSelected, ...checkbox }: TitledCheckboxProps) => (
  <View>
    <FilterTitle text={toCapitals(title)} />
    <TRCheckboxWithLabel {...checkbox} selected={isSelected} size={Metrics.GRIDx3 + 3} />
  </View>
);
