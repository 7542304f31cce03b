import type { ListedPerson } from '@/modules/community/people';

export type SectionName = 'connected' | 'disconnected';

/** Sections that show their heading alone. */
export type Folded = Partial<Record<SectionName, boolean>>;

export type MemberRow =
  | { key: string; kind: 'heading'; section: SectionName; isFolded: boolean }
  | { key: string; kind: 'nobody' }
  | { key: string; kind: 'person'; person: ListedPerson; isConnected: boolean };

/** Those with the term in one of their names. */
export function findMembers(members: ListedPerson[], term: string): ListedPerson[] {
  const wanted = term.toUpperCase();
  return members.filter(({ firstname, lastname, displayName }) =>
    [firstname, lastname, displayName].some((name) => name.toUpperCase().includes(wanted)),
  );
}

function buildSection(section: SectionName, members: ListedPerson[], isFolded = false): MemberRow[] {
  const heading: MemberRow = { key: section, kind: 'heading', section, isFolded };
  if (isFolded) return [heading];
  if (members.length === 0) return [heading, { key: `nobody-${section}`, kind: 'nobody' }];
  const isConnected = section === 'connected';
  return [
    heading,
    ...members.map((person) => ({ key: String(person.userId), kind: 'person', person, isConnected }) as const),
  ];
}

/** Both sections as the rows of one list. */
export const buildRows = (members: ListedPerson[], connected: ReadonlySet<number>, folded: Folded): MemberRow[] => [
  ...buildSection(
    'connected',
    members.filter(({ userId }) => connected.has(userId)),
    folded.connected,
  ),
  ...buildSection(
    'disconnected',
    members.filter(({ userId }) => !connected.has(userId)),
    folded.disconnected,
  ),
];
