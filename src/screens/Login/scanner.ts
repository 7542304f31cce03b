import { lazyScreen } from '@/utils/navigation/lazyScreen';

/** Its code comes with the first press on the button that leads there. */
export const Scanner = lazyScreen(() => import('./QRCodeScanner'));
