import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { userSelector } from '@/modules/profile/selectors';
import { TRProfileHeading } from './TRProfileHeading';
import { useProfilePicture } from './useProfilePicture';

/** Who the user is, with a picture that they can change. It alone is drawn again while a new one goes up. */
export function ProfileHeadingContainer() {
  const { img, firstname, lastname, displayName } = useSelector(userSelector);
  const { sources, ...progress } = useProfilePicture();
  const sheet = useRef<SheetHandle>(null);

  return (
    <>
      <TRProfileHeading
        {...progress}
        {...{ img, firstname, lastname, displayName }}
        onAvatarPress={() => sheet.current?.show()}
      />
      <TRBottomSheetBox ref={sheet} inFront actions={sources} />
    </>
  );
}
