import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { OnceConnected } from '@/components/status/OnceConnected/OnceConnected';

export const FirstLoadFailure = ({ onRetry }: { onRetry: () => void }) => (
  <>
    <LoadFailure iconName="fa-solid fa-bell" onRetry={onRetry} />
    <OnceConnected onConnect={onRetry} />
  </>
);
