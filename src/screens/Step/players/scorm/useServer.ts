import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { createValue, useValue } from '@/utils/value';

/** Players that are open, the newest last: a step can lie above another one. */
const players = createValue<readonly object[]>([]);

/**
 * Whether the server has begun to get ready for this player's package. There is one server: what it says before that is
 * about another package, and a player that opens later has it until it closes.
 */
export function useServer(setupServer: () => void, stopServer: () => void): boolean {
  const [self] = useState(() => ({}));
  const [isSetUp, setSetUp] = useState(false);
  const isNewest = useValue(players).at(-1) === self;
  const begin = useEffectEvent(setupServer);
  const end = useEffectEvent(stopServer);

  useLayoutEffect(() => {
    players.set([...players.get(), self]);
    return () => {
      players.set(players.get().filter((player) => player !== self));
      if (players.get().length === 0) end();
    };
  }, [self]);
  useLayoutEffect(() => {
    if (isNewest) begin();
    setSetUp(isNewest);
  }, [isNewest]);

  return isNewest && isSetUp;
}
