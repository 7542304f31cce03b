import { useSelector } from 'react-redux';
import type { RootState } from '@/store/current';
import { INITIAL_STATE } from './reducer';

export const connectionStateSelector = (state: RootState) => state.connection ?? INITIAL_STATE;

export const isConnectedSelector = (state: RootState) => connectionStateSelector(state).isConnected;

export const useIsConnected = () => useSelector(isConnectedSelector);

export const useConnectionState = () => useSelector(connectionStateSelector);
