import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { t } from '@/i18n/i18n';
import { remindCompany } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { storeFlag } from '@/modules/flags/actions';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { useKeyboard } from '@/platform/keyboard';
import { TRLoginForgottenForm } from './TRLoginForgottenForm';

const outcomeSelector = createFlagSelector<'sent' | 'unknown' | 'failed' | ''>(FLAGS.REMIND_COMPANY_OUTCOME_LOADED, '');

const MESSAGES = { sent: 'email_sent', unknown: 'company_not_found', failed: 'something_went_wrong' } as const;

/** The route "ForgottenCompany": has the addresses of one's companies sent. */
export function ForgottenCompanyScreen() {
  const dispatch = useDispatch();
  const { closeKeyboard } = useKeyboard();
  const isLoading = useLocalFlag(FLAGS.REMIND_COMPANY_LOADING);
  const outcome = useSelector(outcomeSelector);
  const [username, setUsername] = useState('');

  // What became of the last visit's request is over.
  useEffect(() => void dispatch(storeFlag(FLAGS.REMIND_COMPANY_OUTCOME_LOADED, '')), [dispatch]);

  const send = () => {
    closeKeyboard();
    dispatch(remindCompany(username));
  };
  return (
    <TRLoginForgottenForm
      introText={t('forgotten_company_intro')}
      isDisabled={username === ''}
      isErrorMessage={outcome !== 'sent'}
      isLoading={isLoading}
      message={outcome ? t(MESSAGES[outcome]) : ''}
      onPress={send}
      onUsernameChange={setUsername}
    />
  );
}
