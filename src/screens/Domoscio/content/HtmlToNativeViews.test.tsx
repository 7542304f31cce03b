/** @jest-environment jsdom */
import type { ComponentProps } from 'react';
import { screen } from '@/platform/screen';
import { renderInApp } from '@/store/renderInApp';
import { HtmlToNativeViews } from './HtmlToNativeViews';
// Heavy, and otherwise loaded within the first test.
import '@/components/richText/html/HtmlDrawing';

type Props = ComponentProps<typeof HtmlToNativeViews>;

beforeEach(() => jest.spyOn(screen, 'getSize').mockReturnValue({ width: 400, height: 800 }));

const draw = (props: Props) =>
  renderInApp(
    <>
      <HtmlToNativeViews {...props} />
      <HtmlToNativeViews html="the end" />
    </>,
  );

test.each<[Props, string]>([
  [{ html: 7 }, 'the end'],
  [{ html: '<HTML lang="en"><p>Cool <i>it</i></p></HTML>' }, 'Cool itthe end'],
  [{ html: 'Cool it</p>', encapsulate: true }, 'Cool itthe end'],
  [{ html: '<p><img src="burn.png"><b>A caption</b></p><p>Cool it</p>' }, 'Cool itthe end'],
])('%j is drawn as %j', async (props, expected) => {
  const { container, findByText } = await draw(props);
  await findByText('the end');
  expect(container.textContent).toBe(expected);
});

test.each<[Partial<Props>, string, { width: string; height: string }]>([
  [{ origin: 'qcm' }, '&nbsp;', { width: '305px', height: '120px' }],
  [{ origin: 'qcm' }, 'Ice', { width: '120px', height: '120px' }],
  [{ isFullWidth: true }, 'Ice', { width: '305px', height: '120px' }],
  [{ isDnD: true }, '', { width: '120px', height: '60px' }],
  [{ isDnD: true }, 'Ice', { width: '60px', height: '60px' }],
])('a picture with %j beside %j has the size %j', async (props, text, size) => {
  const { findByTestId } = await draw({ html: `<p><img src="ice.png"></p><p>${text}</p>`, ...props });
  const { width, height } = getComputedStyle(await findByTestId('pinchable-image'));
  expect({ width, height }).toEqual(size);
});
