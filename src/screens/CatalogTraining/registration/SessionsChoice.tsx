import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRItemHeading2 } from '@/components/cards/TRItemHeading2/TRItemHeading2';
import { TRModuleSessionInfo } from '@/components/sessions/TRModuleSessionInfo/TRModuleSessionInfo';
import { t } from '@/i18n/i18n';
import type { RegistrationChoice, RegistrationData } from '@/modules/catalogTraining/types';
import { Spacing } from '@/theme/Spacing';
import { drawDates } from './drawDates';
import { OptionCard } from './OptionCard';

interface SessionsChoiceProps {
  modules: RegistrationData['physicalSessions'];
  chosen: NonNullable<RegistrationChoice['physicalSessions']>;
  isLocked: boolean;
  onChoose: (module: number, session: number) => void;
}

/** One session for each classroom module. */
export function SessionsChoice({ modules, chosen, isLocked, onChoose }: SessionsChoiceProps) {
  if (modules.length === 0) return <TRStyledText>{t('no_sessions')}</TRStyledText>;
  return (
    <View style={styles.modules}>
      {modules.map((module) => (
        <View key={module.id} style={styles.module} role="radiogroup" aria-label={module.title}>
          <TRItemHeading2 image={module.imageSource} title={module.title} subtitle={t('choose_classroom_session')} />
          {module.sessions.length === 0 && <TRStyledText>{t('no_sessions')}</TRStyledText>}
          {module.sessions.map(({ id, date, hasAvailableSeats, ...session }) => (
            <OptionCard
              key={id}
              isSelected={chosen[module.id] === id}
              isFull={!hasAvailableSeats}
              isLocked={isLocked}
              onPress={() => onChoose(module.id, id)}
              testID={`session-${id}`}
            >
              <TRModuleSessionInfo {...session} date={drawDates(date)} />
            </OptionCard>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  modules: { gap: Spacing.VERTICAL_PADDING },
  module: { gap: Spacing.SPACING_TEXT_ICON },
});
