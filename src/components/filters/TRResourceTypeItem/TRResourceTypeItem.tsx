import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { add, remove, type SelectionRule } from '@/components/fields/selection/rules';
import { TRCheckbox } from '@/components/fields/TRCheckbox/TRCheckbox';
import { ResourcePicture } from '@/components/media/ResourcePicture/ResourcePicture';

interface TRResourceTypeItemProps<Type extends string> {
  id: Type;
  name: string;
  isSelected: boolean;
  onValueChange: (rule: SelectionRule<Type>) => void;
}

export const TRResourceTypeItem = <Type extends string>({
  id,
  name,
  isSelected,
  onValueChange,
}: TRResourceTypeItemProps<Type>) => (
  <MarkedRow
    isSelected={isSelected}
    label={name}
    mark={<TRCheckbox size={21} borderRadius={3} selected={isSelected} />}
    onPress={() => onValueChange(isSelected ? remove<Type>(id) : add<Type>(id))}
    role="checkbox"
    testID="resource_type_filter_item_touchable"
  >
    <ResourcePicture type={id} size={30} />
    <TRStyledText useDefaultLineHeight style={styles.name}>
      {name}
    </TRStyledText>
  </MarkedRow>
);

const styles = StyleSheet.create({ name: { flex: 1 } });
