import type { FastifyRequest } from 'fastify';
import type { StepContentAnswer } from '@/modules/steps/answers';
import type { MiddlewareSubject } from '../apis';
import { createLaunch } from '../launches';
import { isOpen } from '../learning';
import { type Platform, refusal, type Subject } from '../platform';
import type { Step } from '../scenarios/types';
import { type Caller, findByToken } from '../sessions';
import { findContent, findStep } from '../stepRecords';
import { escapeHtml, WEB_PAGE } from '../webPage';

/** What the tool is told of the learner, signed for one use. It has one address for all companies. */
function launch({ ports }: Platform, { protocol, hostname }: FastifyRequest, { user }: Caller, step: Step) {
  const host = hostname.replace(/^.+\.(?=localhost$)/i, '');
  const address = `${protocol}://${host}:${ports.packages}${step.content?.launch_url}`;
  const { firstname, lastname, email } = user.profile;
  const launched = createLaunch(address, {
    resource_link_id: String(step.id),
    resource_link_title: step.title,
    roles: 'Learner',
    user_id: String(user.id),
    lis_person_name_given: firstname,
    lis_person_name_family: lastname,
    lis_person_contact_email_primary: email,
  });
  return { address, ...launched };
}

/** Steps that tools of others play. */
export const tools: MiddlewareSubject = (scope, { callerOf }, platform) => {
  const serve = (path: string, toContent: (step: Step, caller: Caller, request: FastifyRequest) => StepContentAnswer) =>
    scope.get<{ Params: { step: string } }>(`${path}/:step`, async (request) => {
      const caller = callerOf(request);
      const { step, module } = findContent(caller, Number(request.params.step)) ?? {};
      if (!step || !module) throw refusal(404, 'The user does not follow the course of this step');
      return isOpen(module) ? toContent(step, caller, request) : {};
    });

  for (const path of ['/step_h5p', '/step_lti_provider']) {
    serve(path, (step, caller, request) => {
      const { address, fields, signature } = launch(platform, request, caller, step);
      return { ...step.content, launch_url: address, launch_data: fields, signature };
    });
  }
  serve('/step_lti_external_tool', ({ id, title, content }) => ({
    idstep: id,
    externalToolName: title,
    externalToolImg: null,
    setting_lti_external_tool_id: id,
    launchContainer: content?.launchContainer,
  }));
};

/** A page that goes on to the tool at once, and so has nothing to tell whoever frames it. */
function drawWay(title: string, address: string, fields: Record<string, string>): string {
  const inputs = Object.entries(fields).map(
    ([name, value]) => `<input type="hidden" name="${escapeHtml(name)}" value="${escapeHtml(value)}" />`,
  );
  return `<!DOCTYPE html>
<html lang="en">
  <meta charset="utf-8" />
  <title>${escapeHtml(title)}</title>
  <form method="post" action="${escapeHtml(address)}">${inputs.join('')}</form>
  <script>document.forms[0].submit()</script>
</html>`;
}

/** Leads whoever has the token of a learner on to a tool. */
export const toolLaunch: Subject = (scope, platform) => {
  scope.get<{ Params: { step: string }; Querystring: { bearer?: string } }>(
    '/resource-link-request/:step',
    async (request, reply) => {
      const { bearer } = request.query;
      const caller = findByToken(platform.state.sessions, 'mobile', bearer);
      if (!caller) throw refusal(401, 'The access token is unknown or expired');
      const { step } = findStep(caller, Number(request.params.step)) ?? {};
      if (step?.kind !== 'lti_external_tool') throw refusal(404, 'The user may open no such tool');

      const { address, fields, signature } = launch(platform, request, caller, step);
      return reply
        .header('Referrer-Policy', 'no-referrer')
        .type(WEB_PAGE)
        .send(drawWay(step.title, address, { ...fields, oauth_signature: signature }));
    },
  );
};
