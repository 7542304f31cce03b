import ownLogo from '@/images/illu/logo.svg';
import type * as Contract from './types';

// The kit's pictures need more code than all of the login, and they would come with the first page.

const ownAddress = typeof ownLogo === 'object' ? ownLogo.uri : undefined;

export const Logo: Contract.Logo = ({ address, size, testID }) => (
  <img
    alt=""
    data-testid={testID}
    draggable={false}
    src={address || ownAddress}
    style={{ width: size, height: size, objectFit: 'contain' }}
  />
);

export const Backdrop: Contract.Backdrop = ({ address }) => (
  <img
    alt=""
    draggable={false}
    src={address}
    style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
  />
);
