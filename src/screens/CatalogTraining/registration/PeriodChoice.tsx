import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTextIcon } from '@/components/cards/TRTextIcon/TRTextIcon';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { RegistrationData } from '@/modules/catalogTraining/types';
import { Spacing } from '@/theme/Spacing';
import { drawDates } from './drawDates';
import { OptionCard } from './OptionCard';

interface PeriodChoiceProps {
  periods: RegistrationData['trainingSessions'];
  chosen?: number;
  isLocked: boolean;
  onChoose: (period: number) => void;
}

/** When to follow the course. */
export function PeriodChoice({ periods, chosen, isLocked, onChoose }: PeriodChoiceProps) {
  const title = t('choose_training_session');
  return (
    <View style={styles.list} role="radiogroup" aria-label={title}>
      <TRStyledText type="title1" role="heading">
        {toCapitals(title)}
      </TRStyledText>
      {periods.length === 0 && <TRStyledText>{t('no_training_session')}</TRStyledText>}
      {periods.map(({ id, date }) => (
        <OptionCard
          key={id}
          isSelected={id === chosen}
          isLocked={isLocked}
          onPress={() => onChoose(id)}
          testID={`period-${id}`}
        >
          <TRTextIcon iconName="fa-solid fa-clock-five" text={drawDates(date)} />
        </OptionCard>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: Spacing.SPACING_TEXT_ICON } });
