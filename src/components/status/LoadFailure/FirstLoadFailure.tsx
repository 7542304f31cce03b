import type { ComponentProps } from 'react';
import { OnceConnected } from '@/components/status/OnceConnected/OnceConnected';
import { LoadFailure } from './LoadFailure';

/** Takes the place of what was never loaded, and tries again: by a press, and once the network is back. */
export const FirstLoadFailure = (props: ComponentProps<typeof LoadFailure>) => (
  <>
    <LoadFailure {...props} />
    <OnceConnected onConnect={props.onRetry} />
  </>
);
