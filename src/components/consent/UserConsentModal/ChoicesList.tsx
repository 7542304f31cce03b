import { useEffect, useRef } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRToggleSwitch } from '@/components/fields/TRToggleSwitch/TRToggleSwitch';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { t } from '@/i18n/i18n';
import type { Cookie, CookieCategory } from '@/modules/profile/cookies';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { areAllOn, switchAll, switchCategory, switchCookie } from './choices';

/** Milliseconds that an unfolded category gets to be laid out. */
const LAYOUT_TIME = 500;

interface ChoicesListProps {
  choices: CookieCategory[];
  onChange: (choices: CookieCategory[]) => void;
  /** What the last category has unfolded lies out of view. Tells where that one begins. */
  onEndExpanded: (top: number) => void;
}

export function ChoicesList({ choices, onChange, onEndExpanded }: ChoicesListProps) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const lastTop = useRef(0);
  const followLast = ({ nativeEvent }: LayoutChangeEvent) => {
    lastTop.current = nativeEvent.layout.y;
  };
  const showEnd = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => onEndExpanded(lastTop.current), LAYOUT_TIME);
  };

  return (
    <>
      <View style={styles.row}>
        <TRStyledText type="bold" style={styles.title}>
          {t('activate_all_cookies')}
        </TRStyledText>
        <TRToggleSwitch
          aria-label={t('activate_all_cookies')}
          disableFirstAnimation
          isOn={areAllOn(choices)}
          onToggle={(isOn) => onChange(switchAll(choices, isOn))}
        />
      </View>
      {choices.map((category, index) => (
        <View key={category.category} onLayout={index === choices.length - 1 ? followLast : undefined}>
          <Category
            category={category}
            onSwitch={() => onChange(switchCategory(choices, category))}
            onSwitchCookie={(cookie) => onChange(switchCookie(choices, cookie))}
            onToggle={(isCollapsed) => {
              if (!isCollapsed && index === choices.length - 1) showEnd();
            }}
          />
        </View>
      ))}
    </>
  );
}

interface CategoryProps {
  category: CookieCategory;
  onSwitch: () => void;
  onSwitchCookie: (cookie: Cookie) => void;
  onToggle: (isCollapsed: boolean) => void;
}

const Category = ({ category, onSwitch, onSwitchCookie, onToggle }: CategoryProps) => (
  <TRCollapsibleItem
    heading={
      <TRToggleSwitch
        aria-label={category.category}
        disabled={category.disabled}
        disableFirstAnimation
        isOn={category.checked}
        onToggle={onSwitch}
      />
    }
    toggleLabel={category.category}
    toggleContent={
      <TRStyledText type="semiBold" style={styles.name}>
        {category.category}
      </TRStyledText>
    }
    isToggleFirst
    collapsedIcon="fa-solid fa-chevron-up"
    onToggle={onToggle}
    titleContainerStyle={styles.row}
  >
    {category.cookies.map((cookie) => (
      <View key={cookie.db_column} style={styles.cookie}>
        <View style={styles.row}>
          <TRStyledText type="bold" color="primary" style={styles.title}>
            {cookie.name}
          </TRStyledText>
          <TRToggleSwitch
            aria-label={cookie.name}
            disabled={cookie.disabled}
            disableFirstAnimation
            isOn={cookie.checked}
            onToggle={() => onSwitchCookie(cookie)}
          />
        </View>
        <TRStyledText type="s">{cookie.description}</TRStyledText>
      </View>
    ))}
  </TRCollapsibleItem>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2, paddingVertical: Spacing.SMALLER_PADDING },
  title: { flex: 1 },
  name: { flexShrink: 1 },
  cookie: {
    paddingBottom: Spacing.SMALLER_PADDING,
    paddingStart: Spacing.SMALLER_PADDING,
    borderStartWidth: 2,
    borderColor: defaultColors.foundations.outlineCards,
  },
});
