import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRItemHeading2 } from '@/components/cards/TRItemHeading2/TRItemHeading2';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { GroupSession } from '@/components/sessions/GroupSession/GroupSession';
import { t } from '@/i18n/i18n';
import groupPicture from '@/images/illu/learning/module-physical.svg';
import { modulesGenerator } from '@/modules/catalogTraining/selectors';
import type { SessionGroup, TrainingModules } from '@/modules/catalogTraining/types';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';
import { ModuleCard } from './ModuleCard';

/** How the course is built. */
export function ModulesTab({ trainingId }: { trainingId: number }) {
  const { modules, modulesSessionGroupViewMode: groupView } = useOwnSelector(modulesGenerator, trainingId);
  if (groupView.sessionGroups.length > 0) return <GroupView {...groupView} />;
  return (
    <View style={styles.list}>
      {modules.map((module) => (
        <ModuleCard key={module.id} module={module} />
      ))}
    </View>
  );
}

const Title = ({ text }: { text: string }) => (
  <TRStyledText type="bold" role="heading">
    {text}
  </TRStyledText>
);

/** The classroom modules show through the groups of their sessions. */
const GroupView = ({ online, sessionGroups }: TrainingModules['modulesSessionGroupViewMode']) => (
  <View style={[cardButtonStyles.card, styles.card]}>
    {online.length > 0 && <Title text={t('online_modules')} />}
    {online.map((module) => (
      <ModuleCard key={module.id} module={module} />
    ))}
    <Title text={t('training_sessions')} />
    {sessionGroups.map((group) => (
      <Group key={group.id} {...group} />
    ))}
  </View>
);

const Group = ({ title, sessions }: SessionGroup) => (
  <TRCollapsibleItem
    heading={<TRItemHeading2 image={groupPicture} imageSize={28} title={title} />}
    collapsedIcon="fa-solid fa-chevron-up"
    onToggle={doNothing}
    testID="session-group"
  >
    <View style={styles.sessions}>
      {sessions.map((session) => (
        <GroupSession key={session.id} session={session} />
      ))}
    </View>
  </TRCollapsibleItem>
);

const styles = StyleSheet.create({
  list: { gap: Metrics.GRIDx4, paddingVertical: Metrics.GRIDx2 },
  card: { gap: Metrics.GRIDx4, padding: Metrics.CARD_PADDING },
  sessions: { gap: Metrics.GRIDx2, marginTop: Metrics.GRIDx2 },
});
