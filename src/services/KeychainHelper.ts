export interface BiometricCredentials {
  username: string;
  /** The token that signs the user in. */
  password: string;
}

/** Credentials that the device gives out for a finger or a face only. So far the app keeps none there. */
export const KeychainHelper = {
  getSupportedBiometryType: async (): Promise<string | null> => null,
  getBiometricsCredentialsToken: async (_subdomain: string | null): Promise<BiometricCredentials | null> => null,
};
