import { act, type ComponentProps } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import type { WebViewProps } from '@/platform/webview/types';
import { startStore } from '@/store/testStore';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TRHtmlRenderer } from './TRHtmlRenderer';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const mockFrame = jest.fn((_: WebViewProps) => null);
jest.mock('@/components/TRWebView/TRWebView', () => ({ TRWebView: (props: WebViewProps) => mockFrame(props) }));
jest.mock('@/platform/pictures/PictureView', () => ({ PictureView: () => null }));

async function show(props: ComponentProps<typeof TRHtmlRenderer>) {
  const { store } = await startStore([]);
  const tree = await act(async () =>
    create(
      <Provider store={store}>
        <TRHtmlRenderer {...props} />
      </Provider>,
    ),
  );
  return tree;
}

test('x', async () => {
  const tree = await show({ html: '<p>Hello <b>you</b></p>' });
  await act(async () => { await new Promise((r) => setTimeout(r, 3000)); });
  console.log(JSON.stringify(tree.toJSON(), null, 1).slice(0, 3000));
}, 20000);
