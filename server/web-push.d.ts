declare module 'web-push' {
  interface PushKeys {
    publicKey: string;
    privateKey: string;
  }

  export function generateVAPIDKeys(): PushKeys;

  export function generateRequestDetails(
    subscription: { endpoint: string; keys: { p256dh: string; auth: string } },
    payload: string,
    options: { vapidDetails: PushKeys & { subject: string } },
  ): { endpoint: string; method: string; headers: Record<string, string | number>; body: Buffer };
}
