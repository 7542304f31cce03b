import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { SheetAction } from '@/components/overlays/TRBottomSheetBox/types';
import { t } from '@/i18n/i18n';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { flagEntrySelector, useLocalFlag } from '@/modules/flags/selectors';
import { launchCamera, launchImageLibrary } from '@/modules/media/pickers';
import type { UploadProgress } from '@/modules/media/types';
import { formatFile } from '@/modules/media/uploadFiles';
import { updateProfileImage } from '@/modules/profile/actions';
import type { RootState } from '@/store/current';

/** Lets the user choose another picture of themselves, and follows it on its way to the platform. */
export function useProfilePicture() {
  const dispatch = useDispatch();
  const isImgLoading = useLocalFlag('PROFILE_IMAGE_LOADING');
  // Of the last pick. An upload that has ended tells no percentage any more, so the name may stay.
  const [fileName, setFileName] = useState('');
  const upload = useSelector((state: RootState) =>
    flagEntrySelector<UploadProgress>(state, COMPLEX_FLAGS.FILE_UPLOAD_LOADING, fileName),
  );

  const changeBy = (pick: typeof launchImageLibrary | typeof launchCamera) => async () => {
    const [photo] = [await pick({ displayError: true, mediaType: 'photo' }, 'profile')].flat();
    if (!photo) return;
    const file = formatFile(photo);
    setFileName(file.fileName);
    dispatch(updateProfileImage(file));
  };
  const sources: SheetAction[] = [
    { title: t('upload_image'), iconName: 'fa-solid fa-up-from-bracket', onPress: changeBy(launchImageLibrary) },
    { title: t('take_photo_action_menu'), iconName: 'fa-solid fa-camera', onPress: changeBy(launchCamera) },
  ];

  return { isImgLoading, imageUploadingProgress: isImgLoading ? upload?.percentage : undefined, sources };
}
