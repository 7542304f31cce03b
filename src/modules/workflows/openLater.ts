import { call, type SagaGenerator } from 'typed-redux-saga';
import { LinkingService } from '@/services/linking/LinkingService';

/**
 * Opens the address that `find` brings, once it is there. To be called before a workflow waits for the first time: a
 * browser lets no page open a tab once the press is over.
 */
export function* openLater(find: () => SagaGenerator<string | undefined>): SagaGenerator<void> {
  let open = (_address?: string) => {};
  const address = new Promise<string | undefined>((resolve) => {
    open = resolve;
  });
  const opening = LinkingService.openUrlLater(address);
  try {
    open(yield* call(find));
    yield* call(() => opening);
  } finally {
    // Without an address the tab closes again.
    open();
  }
}
