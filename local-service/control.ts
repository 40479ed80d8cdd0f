import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { addManyChats, addMessages } from './chat/chats';
import { codeFor } from './emailCodes';
import { signIn } from './endpoints/account';
import { addFault, clearFaults } from './faults';
import { closeGate, gateReached, openAllGates, openGate } from './gates';
import { addUser, findUserByEmail } from './users';

/** Handles for tests, which the real service does not have. */
export async function answerControl(
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const body = JSON.parse((await text(request)) || '{}');
  const send = (value: unknown) =>
    response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(value));
  switch (path) {
    case '/control/fault':
      addFault(body);
      return void send(null);
    case '/control/clear_faults':
      clearFaults();
      openAllGates();
      return void send(null);
    case '/control/close_gate':
      return void send(closeGate(body));
    case '/control/gate_reached':
      await gateReached(body.id);
      return void send(null);
    case '/control/open_gate':
      openGate(body.id);
      return void send(null);
    case '/control/email_code':
      return void send(codeFor(body.email) ?? null);
    case '/control/sign_in':
      if (!body.isNew && !findUserByEmail(body.email)) addUser(body.email, true);
      return void send(signIn(body.email).token);
    case '/control/many_chats':
      addManyChats(findUserByEmail(body.email)!, body.count);
      return void send(null);
    case '/control/messages':
      addMessages(findUserByEmail(body.email)!, body.characterId, body.messages);
      return void send(null);
    default:
      response.writeHead(404).end();
  }
}
