import { lazy } from 'react';
import { orNoPicture } from '@/components/status/TRErrorContent/orNoPicture';

export const loadPicture = () =>
  orNoPicture(import('@/illustrations/ErrorPageIllustration').then((file) => file.ErrorPageIllustration));

export const DefaultPicture = lazy(loadPicture);
