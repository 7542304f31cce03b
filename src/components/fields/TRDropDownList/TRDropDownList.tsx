import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import type { SelectionRule } from '@/components/fields/selection/rules';
import { TRPickerTrigger } from '@/components/fields/TRPickerTrigger/TRPickerTrigger';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { t } from '@/i18n/i18n';
import { focus } from '@/platform/focus';
import { EventBus } from '@/services/EventBus';
import { OptionsPanel } from './OptionsPanel';
import type { KeywordItem } from './types';

interface TRDropDownListProps {
  options?: readonly KeywordItem[];
  /** On the closed field. */
  title: string;
  selectedValues?: readonly string[];
  onValueChange: (rule: SelectionRule<string>) => void;
  searchPlaceholder?: string;
  /** The views around it have to be raised while it is open: the list is drawn over what follows them as well. */
  onToggle?: (isOpen: boolean) => void;
}

const { CLOSE_DROPDOWN_LIST } = EventBus.EVENTS;

/** A field that opens a searchable list over what follows it. */
export function TRDropDownList({
  options = [],
  title,
  selectedValues = [],
  onValueChange,
  searchPlaceholder = t('search'),
  onToggle,
}: TRDropDownListProps) {
  const [isOpen, setOpen] = useState(false);

  const toggle = (willBeOpen: boolean) => {
    setOpen(willBeOpen);
    onToggle?.(willBeOpen);
  };

  useAppEvent(CLOSE_DROPDOWN_LIST, () => toggle(false));

  const field = useRef<View>(null);
  const goBack = useEffectEvent(() => {
    focus.moveTo(field);
    toggle(false);
    return true;
  });
  // Otherwise Back would close the window around it, and throw away what was chosen there.
  useLayoutEffect(() => {
    if (!isOpen) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => goBack());
    return () => subscription.remove();
  }, [isOpen]);

  if (options.length === 0) return null;
  return (
    <View ref={field} style={isOpen && raised}>
      <TRPickerTrigger
        aria-expanded={isOpen}
        iconName={isOpen ? 'fa-solid fa-caret-up' : 'fa-solid fa-caret-down'}
        label={title}
        number={selectedValues.length}
        onPress={() => toggle(!isOpen)}
      />
      {isOpen && (
        <OptionsPanel
          onValueChange={onValueChange}
          options={options}
          searchPlaceholder={searchPlaceholder}
          selectedValues={selectedValues}
        />
      )}
    </View>
  );
}

/** For each view around an open list. */
export const { raised } = StyleSheet.create({ raised: { zIndex: 333 } });
