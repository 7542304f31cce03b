import { Children, type ReactNode } from 'react';
import type { TextProps } from 'react-native';
import Text from 'react-native-web/dist/exports/Text/index';

const isElement = (child: unknown) => typeof child === 'object' && child !== null;

const isText = (child: unknown) => typeof child === 'string' || typeof child === 'number';

/** Each text in an element of its own. */
function separate(children: ReactNode): ReactNode {
  if (!Array.isArray(children)) return children;
  if (!children.some(isElement)) return children.filter(isText).join('');
  // Keys go by the place, also of what is left out.
  return Children.map(children, (child) => (isText(child) ? <span>{child}</span> : child));
}

/**
 * A browser that translates pages puts elements of its own in the place of texts. React would go on changing those that
 * are gone, and fail when it removes them. It does neither where a text is all that its element holds.
 */
export default function SeparateText({ children, ...props }: TextProps) {
  return <Text {...props}>{separate(children)}</Text>;
}
