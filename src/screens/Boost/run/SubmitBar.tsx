import { useSelector } from 'react-redux';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import { currentBoostQuestionCanBeSubmittedSelector } from '@/modules/boost/selectors';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { RunFooter } from '../RunFooter';

/** Open as soon as the question has its answer. */
export function SubmitBar({ onSubmit }: { onSubmit: () => void }) {
  const { closeKeyboard } = useKeyboard();
  const isDisabled = !useSelector(currentBoostQuestionCanBeSubmittedSelector);
  const submit = () => {
    // Above a keyboard the sheet that follows would have no buttons.
    closeKeyboard();
    onSubmit();
  };
  return (
    <RunFooter>
      <TRButton
        text={t('submit_answer')}
        color={defaultColors.default.blue.secondary900}
        disabled={isDisabled}
        onPress={submit}
        testID={`boost_question_submit_button_disabled_${isDisabled}`}
      />
    </RunFooter>
  );
}
