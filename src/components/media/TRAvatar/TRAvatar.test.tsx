import { act, type ComponentProps } from 'react';
import { create } from 'react-test-renderer';
import type { TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRAvatar } from './TRAvatar';

const mockDraw = jest.fn((_: TRStyledTextProps) => null);
jest.mock('@/components/basics/TRStyledText/TRStyledText', () => ({
  TRStyledText: (props: TRStyledTextProps) => mockDraw(props),
}));

test.each<[ComponentProps<typeof TRAvatar>, string, string]>([
  [{ firstName: 'ana', lastName: 'öz', width: 49 }, 'AÖ', 's'],
  [{ lastName: 'öz', width: 50 }, 'Ö', 'm'],
  [{ firstName: '😀 Ana', width: 100 }, '😀', 'xxl'],
])('the initials of %j are %s in the style %s', async (props, children, type) => {
  await act(async () => create(<TRAvatar {...props} />));
  expect(mockDraw.mock.lastCall?.[0]).toMatchObject({ children, type });
});
