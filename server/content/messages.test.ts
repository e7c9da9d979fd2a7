import { MessageBodySchema } from '../../src/shell/messages/messageFormat';
import { MESSAGES } from './messages';

test.each(MESSAGES.map((message) => [message.id, message] as const))('%s can be sent', (_id, { body }) => {
  expect(MessageBodySchema.safeParse(body).error).toBeUndefined();
});
