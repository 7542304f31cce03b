import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useOpening } from '@/components/hooks/useOpening';
import { allowPersonalDataEditingSelector } from '@/modules/authentication/selectors/policy';
import { useIsConnected } from '@/modules/connection/selectors';
import { fetchCustomUserInfo, updateUser } from '@/modules/profile/actions';
import { customFieldsGenerator } from '@/modules/profile/formFields';
import { timeZonesSelector, userSelector } from '@/modules/profile/selectors';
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
  useOpening(() => dispatch(fetchCustomUserInfo()));

  // With each opening the form begins anew.
  if (!show) return null;
  const { email = '', firstname = '', lastname = '', phonenumber = '', timezone = '', description = '' } = user;
  return (
    <TRProfileUpdateProfile
      user={{ email, firstname, lastname, phonenumber, timezone, description }}
      customFields={customFields}
      timeZones={timeZones}
      allowPersonalDataEditing={allowPersonalDataEditing}
      isConnected={isConnected}
      onDismiss={onDismiss}
      updateUser={(form) => void dispatch(updateUser(form))}
    />
  );
}
