import { memo } from 'react';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { openCertificate, openCertificateLegacy } from '@/modules/profile/actions';
import type { Certificate } from '@/modules/profile/types';
import { BlockTitle } from './BlockTitle';
import { PictureStrip } from './PictureStrip';

interface TRProfileCertificatesProps {
  certificates?: Certificate[];
  /** The address of one is being fetched. */
  isLoadingCertificate: boolean;
}

export const TRProfileCertificates = memo(function TRProfileCertificates({
  certificates = [],
  isLoadingCertificate,
}: TRProfileCertificatesProps) {
  const dispatch = useDispatch();
  const { value: isMigrated } = useFeatureFlag(Slugs.UseMigratedCertificate);
  if (certificates.length === 0) return null;

  const open = isMigrated ? openCertificate : openCertificateLegacy;
  return (
    <View>
      <BlockTitle text="badges" />
      <PictureStrip items={certificates} isLoading={isLoadingCertificate} onPress={({ id }) => dispatch(open(id))} />
    </View>
  );
});
