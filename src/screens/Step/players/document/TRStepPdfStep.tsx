import { Pdf } from '@/components/media/Pdf/Pdf';

export const TRStepPdfStep = ({ src = '' }: { src?: string }) => (src ? <Pdf uri={src} /> : null);
