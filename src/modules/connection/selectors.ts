import { useSelector } from 'react-redux';
import type { FirstState } from '@/store/current';
import { INITIAL_STATE } from './reducer';

export const connectionStateSelector = (state: FirstState) => state.connection ?? INITIAL_STATE;

export const isConnectedSelector = (state: FirstState) => connectionStateSelector(state).isConnected;

export const useIsConnected = () => useSelector(isConnectedSelector);

export const useConnectionState = () => useSelector(connectionStateSelector);
