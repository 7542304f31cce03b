export interface ConnectionState {
  /** The device is online, as last reported by the platform. */
  isConnected: boolean;
  /** The last public address fetched is the office network's. */
  isVpnConnected: boolean;
}
