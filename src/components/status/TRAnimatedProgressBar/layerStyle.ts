import type { ViewStyle } from 'react-native';

/** Its middle lies where reading starts, so it grows from there. */
export const layerStyle: ViewStyle = { position: 'absolute', start: '-100%', width: '200%', height: '100%' };
