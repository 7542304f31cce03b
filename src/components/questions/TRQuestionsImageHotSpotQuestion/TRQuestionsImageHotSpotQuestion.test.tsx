/** @jest-environment jsdom */
import { fireEvent, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import * as pictures from '@/platform/pictures';
import { renderInApp } from '@/store/renderInApp';
import { loadOutlines } from '@/theme/icons/names';
import { TRQuestionsImageHotSpotQuestion } from './TRQuestionsImageHotSpotQuestion';

type Props = Partial<ComponentProps<typeof TRQuestionsImageHotSpotQuestion>>;

const CONTENT = {
  questionanswerId: 7,
  idStep: 9001,
  questionType: 'imagehotspot',
  questionImage: 'https://acme.example/desk.png',
  answerNumber: 2,
} as const;

beforeAll(loadOutlines);

const getSize = jest.spyOn(pictures, 'getImageSourceSize');
beforeEach(() => void getSize.mockImplementation((_uri, onSize) => onSize(1200, 800)));

/** Keeps the markers, as the store does. */
async function show({ markers = [], ...props }: Props) {
  let kept = markers;
  const draw = () => (
    <TRQuestionsImageHotSpotQuestion
      content={CONTENT}
      stepState="in_progress"
      storeAnswer={(_step, _question, changed) => {
        kept = changed;
        rerender(draw());
      }}
      markers={kept}
      {...props}
    />
  );
  const { rerender } = await renderInApp(draw());
  return () => kept.map(({ x, y }) => [x, y]);
}

const findPicture = () => screen.getByTestId('imagehotspot_question_item');

/** On a picture that is drawn 200 points wide and 100 high, 10 points from the page's edges. */
function pressPicture(x: number, y: number) {
  const box = { left: 10, top: 10, width: 200, height: 100 };
  const picture = Object.assign(findPicture(), { getBoundingClientRect: () => box });
  fireEvent.click(picture, { detail: 1, clientX: 10 + x, clientY: 10 + y });
}

const findFocused = () => document.activeElement ?? document.body;

test('each press on the picture is a marker until there are enough, and one on a marker takes it away', async () => {
  const read = await show({});
  pressPicture(100, 25);
  screen.getByText('1/2');
  pressPicture(50, 50);
  pressPicture(150, 50);
  expect(read()).toEqual([
    [0.5, 0.25],
    [0.25, 0.5],
  ]);
  fireEvent.click(screen.getByRole('button', { name: '1: 50 %, 25 %' }));
  pressPicture(150, 50);
  expect(read()).toEqual([
    [0.25, 0.5],
    [0.75, 0.5],
  ]);
});

test('without a pointer a marker begins in the middle, and the arrow keys move it up to the edge', async () => {
  const read = await show({});
  const moveBy = (key: string, steps: number) => {
    for (let step = 0; step < steps; step++) fireEvent.keyDown(findFocused(), { key });
  };
  // The browser makes a click of the key.
  fireEvent.click(findPicture());
  moveBy('ArrowRight', 5);
  moveBy('ArrowUp', 1);
  expect(read()).toEqual([[0.6, 0.48]]);
  moveBy('ArrowUp', 30);
  expect(read()).toEqual([[0.6, 0]]);
  fireEvent.click(findFocused());
  expect(read()).toEqual([]);
  expect(findFocused()).toBe(findPicture());
});

test.each<Props>([{ isSwiping: true }, { stepState: 'user' }, { content: { ...CONTENT, answerNumber: 0 } }])(
  'with %j the picture takes no marker',
  async (props) => {
    const read = await show(props);
    pressPicture(100, 25);
    expect(read()).toEqual([]);
  },
);

const MARKERS = [
  { x: 0.1, y: 0.2 },
  { x: 0.3, y: 0.4 },
];

test.each<[Props, string[]]>([
  [{}, ['1: 10 %, 20 %, Good answer', '2: 30 %, 40 %, Wrong answer', 'Correction']],
  [{ showQuizCorrection: false }, ['1: 10 %, 20 %, Good answer', '2: 30 %, 40 %, Wrong answer']],
])('the correction with %j reads %j', async (props, expected) => {
  await show({
    stepState: 'tarvion',
    content: { ...CONTENT, answerTally: [1] },
    userAnswersMarkers: MARKERS,
    markers: [{ x: 0.1, y: 0.1 }],
    correctAreasSizes: [{ width: 0.2, height: 0.2 }],
    ...props,
  });
  const [, ...marks] = screen.getAllByRole('img');
  expect(marks.map((mark) => mark.getAttribute('aria-label'))).toEqual(expected);
});

test('a picture that cannot be had can be asked for again, and takes no marker until then', async () => {
  getSize.mockImplementation((_uri, _onSize, onFailure) => onFailure?.(new Error('offline')));
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const read = await show({});
  const findImage = () => screen.getByTestId('imagehotspot_question_image').querySelector('img') ?? document.body;
  fireEvent.error(findImage());
  pressPicture(100, 25);
  expect(read()).toEqual([]);
  fireEvent.click(screen.getByTestId('image-reload-button'));
  Object.defineProperties(findImage(), { naturalWidth: { value: 1200 }, naturalHeight: { value: 800 } });
  fireEvent.load(findImage());
  pressPicture(100, 25);
  expect(read()).toEqual([[0.5, 0.25]]);
  warn.mockRestore();
});
