import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useOpening } from '@/components/hooks/useOpening';
import { OnceConnected } from '@/components/status/OnceConnected/OnceConnected';
import { allowPersonalDataEditingSelector } from '@/modules/authentication/selectors/policy';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchCustomUserInfo, updateUser } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import { customFieldsGenerator } from '@/modules/profile/formFields';
import { timeZonesSelector, userSelector } from '@/modules/profile/selectors';
import { readUserTexts } from '@/modules/profile/userFields';
import { FLAGS as SETTINGS_FLAGS } from '@/modules/settings/constants';
import { type Changes, NO_CHANGES } from './profileForm';
import { TRProfileUpdateProfile } from './TRProfileUpdateProfile';

/** Knows what the company asks before it is opened: it fetches that at once. */
export function UpdateProfileContainer({ show, onDismiss }: { show: boolean; onDismiss: () => void }) {
  const dispatch = useDispatch();
  const [customFieldsSelector] = useState(customFieldsGenerator);
  const customFields = useSelector(customFieldsSelector);
  const timeZones = useSelector(timeZonesSelector);
  const allowPersonalDataEditing = useSelector(allowPersonalDataEditingSelector);
  const isConnected = useIsConnected();
  const user = useSelector(userSelector);
  const [sent, setSent] = useState(NO_CHANGES);
  const hasFailed = useLocalFlag(FLAGS.UPDATE_USER_ERROR);
  const isIncomplete = useLocalFlag(FLAGS.FETCH_PROFILE_ERROR);
  // Those of the page's other tab, which are asked for here as well.
  const hasNoLanguages = useLocalFlag(SETTINGS_FLAGS.FETCH_LANGUAGES_ERROR);
  const fetchQuestions = () => dispatch(fetchCustomUserInfo());
  useOpening(fetchQuestions);

  const close = (changes: Changes) => {
    setSent(changes);
    onDismiss();
  };

  return (
    <>
      {(isIncomplete || hasNoLanguages) && <OnceConnected onConnect={fetchQuestions} />}
      {/* With each opening the form begins anew, unless its changes were sent in vain. */}
      {show && (
        <TRProfileUpdateProfile
          user={readUserTexts(user)}
          customFields={customFields}
          timeZones={timeZones}
          allowPersonalDataEditing={allowPersonalDataEditing}
          isConnected={isConnected}
          changes={hasFailed ? sent : NO_CHANGES}
          onDismiss={() => close(NO_CHANGES)}
          updateUser={(form, changes) => {
            dispatch(updateUser(form));
            close(changes);
          }}
        />
      )}
    </>
  );
}
