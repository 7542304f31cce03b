import { type PlatformState, refusal } from './platform';
import { SCENARIOS } from './scenarios';
import { beginPacking } from './scenarios/standard/packing';

export function createState(scenario: string): PlatformState {
  const createData = Object.hasOwn(SCENARIOS, scenario) && SCENARIOS[scenario];
  if (!createData) {
    const message = `Unknown scenario "${scenario}". Known: ${Object.keys(SCENARIOS).join(', ')}`;
    throw refusal(400, message);
  }
  const state: PlatformState = {
    // As text and back: companies can share parts of their data, and their copies must not.
    data: JSON.parse(JSON.stringify(createData())),
    sessions: [],
    biometricTokens: new Map(),
    uploads: new Map(),
    files: [],
    tickets: new Map(),
    headersPageLoads: 0,
    faults: [],
    lastingFaults: [],
    requests: [],
    mails: [],
    mailedLinks: new Map(),
    packageVisits: new Map(),
    pushDevices: [],
    reports: { crashes: [], events: [], messages: [] },
  };
  beginPacking(state);
  return state;
}
