import type Client from 'pusher-js';

export const loadClient = async (): Promise<typeof Client> => (await import('pusher-js')).default;
