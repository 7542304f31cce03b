import type { PartnerId } from '@/modules/memorisation/answers';

const toVerb = (name: string) => ({ id: `http://adlnet.gov/expapi/verbs/${name}` });

const CHALLENGE = { objectType: 'ContentAction' };

/** What a challenge's scores mean. The partner plans by them. */
const CHALLENGE_OUTCOMES = new Map<number, object>([
  [100, { verb: toVerb('accepted'), object: CHALLENGE, result: { delay_for_action: 7 } }],
  [0, { verb: toVerb('declined'), object: CHALLENGE }],
]);

/** These stand alone. */
const FOLLOW_UPS = new Map<number, object>([
  [200, { verb: toVerb('performed'), object: CHALLENGE, result: { score: { scaled: 1 }, success: true } }],
  [300, { verb: toVerb('failed'), object: CHALLENGE, result: {} }],
]);

function getOutcome(contentType: string, score: number): object | undefined {
  if (contentType === 'ContentEvaluation')
    return { verb: toVerb('scored'), object: { objectType: contentType }, result: { score: { scaled: score } } };
  return contentType === 'ContentAction' ? CHALLENGE_OUTCOMES.get(score) : undefined;
}

/** What the partner is told of an answer. The order of the members counts, since the statement travels as a text. */
export function prepareEventData(
  contentId: PartnerId,
  learningSessionId: PartnerId,
  score = 0,
  eventType = 'EventReview',
  timeSpent = 0,
  contentType = '',
  reviewId?: PartnerId,
  client?: string,
) {
  const now = new Date().toISOString();
  const followUp = contentType === 'ContentAction' ? FOLLOW_UPS.get(score) : undefined;
  const statement = followUp
    ? { actor: { mbox: 'mailto:unknow', objectType: 'Agent' }, ...followUp }
    : {
        actor: {
          objectType: 'Agent',
          name: 'Unknow',
          mbox: 'mailto:unknow',
          account: { name: `ls_${learningSessionId}`, homePage: '/learning_sessions' },
        },
        context: { platform: client, version: 'new_version' },
        timestamp: now,
        id: null,
        verb: { id: '' },
        object: { objectType: 'Agent' },
        ...getOutcome(contentType, score),
      };
  return {
    standard: 'xAPI',
    event_type: eventType,
    content_id: contentId,
    learning_session_id: learningSessionId,
    payload: JSON.stringify(statement),
    expected_at: now,
    time_spent: timeSpent,
    ...(contentType === 'ContentAction' && { review_id: reviewId }),
  };
}
