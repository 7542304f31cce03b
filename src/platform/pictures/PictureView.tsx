import { Image } from 'expo-image';
import { combineStyles } from '@/utils/styles';
import { CONTENT_FITS } from './contentFits';
import type { PictureView as Contract } from './types';

export const PictureView: Contract = ({ resizeMode = 'cover', style, 'aria-label': label, ...props }) => (
  <Image
    {...props}
    contentFit={CONTENT_FITS[resizeMode]}
    style={{ ...combineStyles(style), overflow: 'hidden' }}
    accessible={Boolean(label)}
    accessibilityLabel={label}
    accessibilityRole="image"
  />
);
