import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { type Fault, type LastingFault, type Mishap, type Platform, withoutQuery } from './platform';

function takeFault(faults: Fault[], { method, url }: FastifyRequest): Fault | undefined {
  const path = withoutQuery(url);
  const index = faults.findIndex((fault) => fault.method === method && withoutQuery(fault.path) === path);
  const fault = faults[index];
  if (!fault) return undefined;

  fault.times -= 1;
  if (fault.times === 0) faults.splice(index, 1);
  return fault;
}

const API = /^\/(?:mw|api-mobile)\//;

function takeLastingFault(faults: LastingFault[], { url }: FastifyRequest): Mishap | undefined {
  if (!API.test(url)) return undefined;
  for (const fault of faults) fault.calls += 1;
  return faults.find(({ calls, every }) => calls % every === 0);
}

export function applyFaults(app: FastifyInstance, platform: Platform): void {
  const cutWhenDone = new WeakSet<FastifyRequest>();

  app.addHook('preValidation', async (request, reply) => {
    const { faults, lastingFaults } = platform.state;
    const fault = takeFault(faults, request) ?? takeLastingFault(lastingFaults, request);
    if (!fault) return;

    const { delay, status, body, drop } = fault;
    // A platform that is closed meanwhile does not wait for the delay's end.
    if (delay) await wait(delay, undefined, { ref: false });
    if (drop === 'before') {
      reply.hijack();
      request.raw.socket.destroy();
      return;
    }
    if (drop === 'after') cutWhenDone.add(request);
    if (status === undefined) return;

    reply.code(status);
    const content = body === undefined && status >= 400 ? {} : body;
    if (content === undefined || typeof content === 'string') return reply.send(content);
    return reply.type('application/json').send(JSON.stringify(content));
  });

  app.addHook('onSend', async (request, reply) => {
    if (cutWhenDone.has(request)) request.raw.socket.destroy();
    // Browsers repeat by themselves what was cut on a connection used before: the one write would come twice.
    const { faults, lastingFaults } = platform.state;
    if ([...faults, ...lastingFaults].some(({ drop }) => drop)) reply.header('Connection', 'close');
  });
}
