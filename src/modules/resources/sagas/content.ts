import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall, authenticate, getAuthorizationToken } from '@/modules/apiCall';
import { baseUrlSelector } from '@/modules/authentication/selectors/addresses';
import { doNothing } from '@/utils/doNothing';
import type { ResourceContentAnswer } from '../answers';
import { formatResourceContent, formatResourceDetailForContent } from '../formatters';
import type { ResourceContent, ResourceType } from '../types';

interface FetchedContent {
  content: ResourceContent;
  type: ResourceType;
  title: string;
}

export function* fetchContent(id: number): SagaGenerator<FetchedContent> {
  const answer = yield* call(apiCall<ResourceContentAnswer | null>, { endpoint: `/resources/content/${id}` });
  if (!answer?.content) throw new Error('No content found');
  const { type, title } = answer;
  return { type, title, content: formatResourceContent(formatResourceDetailForContent(answer, answer.content), type) };
}

/** Logs in anew, so that the token in the address is good for whoever gets it. */
export function* createDownloadAddress(id: number): SagaGenerator<string> {
  const login = yield* call(authenticate);
  if ('error' in login) throw new Error(login.error);
  return yield* toAddress(id, login.data.accessToken);
}

function* toAddress(id: number, token: string | null): SagaGenerator<string> {
  return `${yield* select(baseUrlSelector)}/resources/download/${id}?bearer=${token}`;
}

/** Fetches the file of a resource. Where the platform refuses the token in the address, once more with a new one. */
export function* fetchWithToken<Result>(
  id: number,
  fetch: (address: string, onRefusal: () => void) => SagaGenerator<Result>,
): SagaGenerator<Result> {
  let isRefused = false;
  const noteRefusal = () => {
    isRefused = true;
  };
  const result = yield* fetch(yield* toAddress(id, yield* call(getAuthorizationToken)), noteRefusal);
  return isRefused ? yield* fetch(yield* createDownloadAddress(id), doNothing) : result;
}
