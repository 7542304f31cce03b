import type { StyleProp, ViewStyle } from 'react-native';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import type { HtmlStyle } from '@/components/richText/html/types';

interface HtmlToNativeViewsProps {
  html: unknown;
  encapsulate?: boolean;
  textAlign?: 'left' | 'center';
  origin?: string;
  isDnD?: boolean;
  isFullWidth?: boolean;
  maxLines?: number;
  status?: string;
  tagsStyles?: Record<string, HtmlStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

export const HtmlToNativeViews = ({ html }: HtmlToNativeViewsProps) =>
  typeof html === 'string' ? <TRHtmlRenderer html={html} /> : null;
