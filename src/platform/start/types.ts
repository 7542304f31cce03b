import type { ComponentType } from 'react';

export type Start = (name: string, root: ComponentType) => void;
