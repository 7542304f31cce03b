/** @jest-environment jsdom */
import { render } from '@testing-library/react';
import type { ReactElement } from 'react';
import Text from './Text';

/** As browsers do it: each text gives way to an element of theirs. */
function translate(node: ChildNode): void {
  if (node instanceof Element) {
    for (const child of [...node.childNodes]) translate(child);
    return;
  }
  const translated = document.createElement('font');
  translated.textContent = node.textContent;
  node.replaceWith(translated);
}

test('a translated text still changes, and can lose any part', () => {
  const write = (count: number, mark?: string) => (
    <Text>
      {count} goals {mark && <Text>{mark}</Text>}
      {mark && ' of yours'}
    </Text>
  );
  const { container, rerender } = render(write(2, 'late'));
  const expectNext = (element: ReactElement, text: string) => {
    translate(container);
    rerender(element);
    expect(container.textContent).toBe(text);
  };
  expectNext(write(1, 'late'), '1 goals late of yours');
  expectNext(write(1), '1 goals ');
  expectNext(write(3), '3 goals ');
});
