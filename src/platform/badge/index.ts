import type { Badge } from './types';

// Systems let only apps that may notify put a number there, and this one never asks for that so far.
export const badge: Badge = { setCount: async () => false };
