import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';

/** On one line, without its middle where that is too short. */
export const FileName = ({ children, ...props }: TRStyledTextProps & { children: string }) => (
  <TRStyledText {...props} numberOfLines={1} ellipsizeMode="middle">
    {children}
  </TRStyledText>
);
