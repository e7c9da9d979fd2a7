import { MessageBodySchema } from '../../src/shell/messages/messageFormat';
import { messagesUntil } from './messages';

const HOURS_A_YEAR = 52 * 7 * 24;

test.each(messagesUntil(HOURS_A_YEAR).map((message) => [message.id, message] as const))(
  '%s can be sent',
  (_id, { body }) => {
    expect(MessageBodySchema.safeParse(body).error).toBeUndefined();
  },
);
