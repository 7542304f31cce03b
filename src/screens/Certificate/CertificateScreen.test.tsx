/** @jest-environment jsdom */
import { act, waitFor } from '@testing-library/react';
import { type FunctionComponent, useImperativeHandle } from 'react';
import type { WebViewProps } from '@/platform/webview/types';
import { WebView } from '@/platform/webview/WebView';
import { renderInApp } from '@/store/renderInApp';
import { doNothing } from '@/utils/doNothing';
import { CertificateScreen } from './CertificateScreen';

jest.mock('@/platform/webview/WebView', () => ({ WebView: jest.fn() }));

const visit = (url: string) => ({ url, title: '', loading: true, navigationType: 'other' }) as const;

test('a certificate leads to no web page, and to none of the files', async () => {
  const stopLoading = jest.fn();
  let page: WebViewProps | undefined;
  jest.mocked(WebView as FunctionComponent<WebViewProps>).mockImplementation((props) => {
    page = props;
    useImperativeHandle(props.ref, () => ({
      stopLoading,
      injectJavaScript: doNothing,
      reload: doNothing,
      goBack: doNothing,
    }));
    return null;
  });
  const { queryByRole } = await renderInApp(<CertificateScreen route={{ params: { url: 'data:text/html,a' } }} />);
  await waitFor(() => expect(page).toBeDefined());
  await act(async () => page?.onNavigationStateChange?.(visit('data:text/html,a')));
  expect(stopLoading).not.toHaveBeenCalled();
  expect(queryByRole('progressbar')).toBeTruthy();

  await act(async () => page?.onNavigationStateChange?.(visit('https://a.example/')));
  expect(stopLoading).toHaveBeenCalledTimes(1);
  expect(queryByRole('progressbar')).toBeNull();
  const asked = ['data:text/html,a', 'file:///data/app', 'content://media/1'];
  expect(asked.map((url) => page?.onShouldStartLoadWithRequest?.(visit(url)))).toEqual([true, false, false]);
});
