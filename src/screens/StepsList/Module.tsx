import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { toCapitals } from '@/i18n/letterCase';
import { StepStatus } from '@/modules/steps/constants';
import { getStepIcon } from '@/modules/steps/kinds';
import { getShownStatus, getStepSubtitle } from '@/modules/steps/presentation';
import type { OfflineModule } from '@/modules/steps/selectors/offline';
import type { StepsTabItem } from '@/modules/steps/types';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { SelectionCheckbox } from './SelectionCheckbox';
import { Step } from './Step';
import { isModuleSelected, isStepSelected, type Selection, toggleModule, toggleStep } from './selection';

export type OfflineStep = NonNullable<OfflineModule['stepsList']>[number];

interface ModuleProps {
  module: OfflineModule;
  /** Nothing while the learner does not select. */
  selection?: Selection;
  onSelect: (selection: Selection) => void;
  onOpenStep: (step: OfflineStep) => void;
  onOpenSessions: (sessions: StepsTabItem) => void;
}

const DONE: (string | undefined)[] = [StepStatus.Failed, StepStatus.Success, StepStatus.Pending];

/** What is on the device of a chapter, or of its classroom. */
export function Module({ module, selection, onSelect, onOpenStep, onOpenSessions }: ModuleProps) {
  const { id: moduleId, title = '', data: sessions, stepsList = [] } = module;
  const heading = `${toCapitals(title)} (${sessions ? 1 : stepsList.length})`;
  const isSelecting = selection !== undefined;
  const isSelected = isSelecting && isModuleSelected(selection, module);
  const toggle = () => selection && onSelect(toggleModule(selection, module));

  return (
    <View testID="downloads_select_module_container">
      <View style={styles.heading}>
        {isSelecting ? (
          <SelectionCheckbox
            label={heading}
            selected={isSelected}
            onPress={toggle}
            textType="sBold"
            textColor={defaultColors.grey.medium}
            containerStyle={styles.title}
            testID="downloads_select_module_checkbox"
          />
        ) : (
          <TRStyledText type="sBold" color={defaultColors.grey.medium} role="heading" style={styles.title}>
            {heading}
          </TRStyledText>
        )}
        <TRIcon name="fa-solid fa-chevron-up" size={16} color={defaultColors.grey.medium} />
      </View>
      {sessions && (
        <Step
          isSelecting={isSelecting}
          isSelected={isSelected}
          onToggle={toggle}
          title={sessions.title}
          subtitle={sessions.subtitle}
          stepIconName={sessions.icon}
          stepIsDone={sessions.iconDone}
          status={sessions.status}
          onPress={() => onOpenSessions(sessions)}
          disableBottomMargin
        />
      )}
      {stepsList.map((step, index) => (
        <Step
          key={step.id}
          isSelecting={isSelecting}
          isSelected={isSelecting && isStepSelected(selection, moduleId, step.id)}
          onToggle={() => selection && onSelect(toggleStep(selection, moduleId, step.id))}
          title={step.title ?? ''}
          subtitle={getStepSubtitle(step, false)}
          stepIconName={getStepIcon(step.type)}
          stepIsDone={DONE.includes(getShownStatus(step))}
          status={getShownStatus(step)}
          onPress={() => onOpenStep(step)}
          disableBottomMargin={index === stepsList.length - 1}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.NORMAL_PADDING,
    marginBottom: Spacing.SMALLER_PADDING,
  },
  title: { flex: 1, alignItems: 'center' },
});
