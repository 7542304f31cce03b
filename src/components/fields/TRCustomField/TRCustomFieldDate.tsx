import { memo } from 'react';
import type { DateChoice } from '@/components/fields/TRDatePicker/dateChoice';
import { TRDatePicker } from '@/components/fields/TRDatePicker/TRDatePicker';
import { t } from '@/i18n/i18n';
import { Metrics } from '@/theme/Metrics';
import { TimeHelper } from '@/utils/TimeHelper';
import type { CustomFieldProps } from './types';

/** A chosen day is one by the user's own clock, wherever that is. */
export const TRCustomFieldDate = memo(function TRCustomFieldDate({
  value,
  setValue,
  containerStyle,
  disabled = false,
  editable = true,
  testID = 'custom-field-date',
  ...props
}: CustomFieldProps<DateChoice>) {
  return (
    <TRDatePicker
      {...props}
      containerStyle={[Metrics.LOGIN_INPUT_WIDTH, containerStyle]}
      disabled={disabled || !editable}
      onValueChange={setValue}
      renderLabelValue={(date) => TimeHelper.formatDate(date, t('date_day_format'))}
      selectedValue={value || ''}
      testID={testID}
    />
  );
});
