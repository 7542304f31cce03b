import type { Machine } from '../machine';
import { SharedObject } from './sharedObjects';

type Answer = Awaited<ReturnType<Machine['send']>>;

export function createWeb({ send }: Machine) {
  class NativeResponse extends SharedObject {
    answer?: Answer;

    get _rawHeaders() {
      return this.answer?.headers;
    }
    get status() {
      return this.answer?.status;
    }
    get statusText() {
      return this.answer?.statusText;
    }
    async startStreaming() {
      return Uint8Array.from(this.answer?.bytes ?? []);
    }
    async text() {
      return new TextDecoder().decode(this.answer?.bytes);
    }
  }

  class NativeRequest extends SharedObject {
    cancel: () => void = () => undefined;

    constructor(readonly response: NativeResponse) {
      super();
    }
    async start(address: string, request: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
      const cancelled = new Promise<never>((_, reject) => {
        this.cancel = () => reject(new Error('The request was cancelled'));
      });
      this.response.answer = await Promise.race([send(address, { ...request, body }), cancelled]);
      return this.response;
    }
  }
  return { NativeRequest, NativeResponse };
}
