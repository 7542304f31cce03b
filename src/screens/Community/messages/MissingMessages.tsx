import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import type { PlaceFlags } from '@/modules/community/flagKeys';
import { useLocalFlag } from '@/modules/flags/selectors';

/** Stands where no messages have ever been loaded. */
export function MissingMessages({ flags, onRetry }: { flags: PlaceFlags; onRetry: () => void }) {
  const isLoading = useLocalFlag(flags.loading);
  const isError = useLocalFlag(flags.error);
  if (isLoading || !isError) return <TRLoader />;
  return <FirstLoadFailure iconName="fa-solid fa-messages" onRetry={onRetry} />;
}
