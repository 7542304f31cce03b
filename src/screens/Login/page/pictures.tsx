import { StyleSheet } from 'react-native';
import { TRImage } from '@/components/media/TRImage/TRImage';
import ownLogo from '@/images/illu/logo.png';
import type * as Contract from './types';

export const Logo: Contract.Logo = ({ address, size, testID }) => (
  <TRImage
    source={address ? { uri: address } : ownLogo}
    resizeMode="contain"
    transition={null}
    width={size}
    height={size}
    testID={testID}
  />
);

export const Backdrop: Contract.Backdrop = ({ address }) => (
  <TRImage source={{ uri: address }} resizeMode="cover" style={StyleSheet.absoluteFill} />
);
