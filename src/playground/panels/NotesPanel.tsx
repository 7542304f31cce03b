import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import type { Variant } from '../types';

export const NotesPanel = ({ variant: { notes } }: { variant: Variant }) =>
  notes && <TRStyledText>{notes}</TRStyledText>;
