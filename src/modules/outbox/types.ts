import type { Action } from '@reduxjs/toolkit';
import type { SagaGenerator } from 'typed-redux-saga';

/** A piece of work that the platform has neither accepted nor refused yet. */
export interface OutboxRecord<Content extends object = object> {
  /** The time of the action and a random part: sorted by it, records are in order. */
  id: string;
  /** Company and user: "acme/7". */
  owner: string;
  /** Of the action. It names the kind. */
  type: string;
  /** Records of one line go in their order: "state/1082". */
  line: string;
  /**
   * Plain data: all that the platform will get, and the title under which the learner hears of a refusal. Without a title
   * nobody does.
   */
  content: Content & { title?: string };
  /**
   * A refused one stays until the learner has been told. A returned one is no work any more: see `refusal`, and
   * `keepDrafts`.
   */
  status: 'waiting' | 'sending' | 'refused' | 'returned';
  /** How often it was begun. */
  tries: number;
  /** When it may be begun again, in milliseconds. While it is being sent: when its call has ended for certain. */
  nextTry: number;
}

export interface OutboxState {
  /** By id, those of all users. */
  records: Record<string, OutboxRecord>;
}

/** How a record has ended. "unanswered" when its kind did not keep it any longer. */
export type Outcome = 'accepted' | 'refused' | 'unanswered';

/**
 * A kind of work. Its functions are workflow steps. Calls that fail need no care: the sender knows what their failures
 * mean, and when to try again.
 */
export interface OutboxKind<Work extends Action = Action, Content extends object = object> {
  /** What the action leaves to be sent, if anything. It only selects, and so runs before anything else happens. */
  copy(action: Work): SagaGenerator<Pick<OutboxRecord<Content>, 'line' | 'content'> | undefined>;
  /**
   * Makes the calls. It throws `Refused` where the platform refuses in another way than by its status or an `error`, and an
   * error with the `status` 500 where it asks for patience in another way.
   */
  send(record: OutboxRecord<Content>): SagaGenerator<unknown>;
  /** Asks the platform whether it has the work, where a call may have arrived although nobody heard so. */
  hasArrived?(record: OutboxRecord<Content>): SagaGenerator<boolean>;
  /** What is left to be sent once its call was accepted, where one call does not take all. It lets other work go first. */
  rest?(content: Content): Content | undefined;
  /** Whether a record that has not arrived waits. Without an answer to that it does. */
  keeps?(record: OutboxRecord<Content>): boolean;
  /** A new record takes the place of one in its line that was never begun, and holds what this makes of both contents. */
  join?(former: Content, own: Content): Content;
  /**
   * What the learner reads of a refusal, behind the title. For work that can be done once more: whoever does finds the
   * refused one by `returnedWorkSelector`, until such work is accepted.
   */
  refusal?(): string;
  /**
   * What follows, in the tab that has sent the record and in the one where the work was done. It waits until nothing else
   * can be sent, and then runs for all records in the same turn.
   */
  settle?(record: OutboxRecord<Content>, outcome: Outcome): SagaGenerator<unknown>;
}

/** By the type of their action. */
export type OutboxKinds = Record<string, OutboxKind | undefined>;
