export interface BiometricCredentials {
  username: string;
  /** The token that signs the user in. */
  password: string;
}

/** The credentials that the device guards by a finger or a face. As long as it keeps none, there are none to be had. */
export const KeychainHelper = {
  getSupportedBiometryType: async (): Promise<string | null> => null,
  getBiometricsCredentialsToken: async (_subdomain: string | null): Promise<BiometricCredentials | null> => null,
};
