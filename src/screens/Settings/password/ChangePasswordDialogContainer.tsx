import { useDispatch, useSelector } from 'react-redux';
import {
  passwordMinLengthSelector,
  passwordRepeatedCharLimitSelector,
  passwordTypeSelector,
} from '@/modules/authentication/selectors/policy';
import { useLocalFlag } from '@/modules/flags/selectors';
import { updatePassword } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import { TRProfileChangePassword } from './TRProfileChangePassword';

interface ChangePasswordDialogContainerProps {
  showChangePasswordModal: boolean;
  onDismissPasswordModal: () => void;
}

export function ChangePasswordDialogContainer(props: ChangePasswordDialogContainerProps) {
  const dispatch = useDispatch();
  return (
    <TRProfileChangePassword
      {...props}
      isLoading={useLocalFlag(FLAGS.UPDATE_PASSWORD_LOADING)}
      passwordMinLength={useSelector(passwordMinLengthSelector)}
      passwordRepeatedCharLimit={useSelector(passwordRepeatedCharLimitSelector)}
      passwordType={useSelector(passwordTypeSelector)}
      updatePassword={(form) => void dispatch(updatePassword(form))}
    />
  );
}
