import type { ReactNode } from 'react';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';

/** What a screen may decide about its header. */
export interface HeaderOptions {
  title?: string;
  titleColor?: string;
  headerRight?: ReactNode;
  hideBackButton?: boolean;
  /** By default the back button goes back one screen. */
  onBackPress?: () => void;
}

interface NavigationHeaderProps extends HeaderOptions {
  canGoBack: boolean;
}

export const NavigationHeader = ({
  title,
  titleColor,
  headerRight,
  hideBackButton = false,
  onBackPress,
  canGoBack,
}: NavigationHeaderProps) => (
  <TRHeader
    title={title}
    titleColor={titleColor}
    // The window has the name already.
    namesWindow={false}
    headerLeft={canGoBack && !hideBackButton && <TRBackButton onPress={onBackPress} />}
    headerRight={headerRight}
  />
);
