export interface ConnectionState {
  /** There is a network, and it carries something. */
  isConnected: boolean;
  /** The last public address fetched is the office network's. */
  isVpnConnected: boolean;
}
