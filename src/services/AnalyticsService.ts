import { getErrorMessage } from '@/utils/errors';

export type EventProperties = Record<string, unknown>;

type Receiver = (name: string, properties?: EventProperties) => void;

const receivers = new Set<Receiver>();

/** Reports what users do, to whoever has asked for it. */
export const AnalyticsService = {
  /** The result ends the subscription. */
  addReceiver(receiver: Receiver): () => void {
    receivers.add(receiver);
    return () => void receivers.delete(receiver);
  },

  /** Never fails: nothing that the user does may hang on it. */
  logEvent(name: string, properties?: EventProperties): void {
    for (const receiver of [...receivers]) {
      try {
        receiver(name, properties);
      } catch (error) {
        console.error(`Error while tracking the event ${name}`, properties, getErrorMessage(error));
      }
    }
  },
};
