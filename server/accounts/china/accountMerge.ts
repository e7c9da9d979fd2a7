/** One person with two accounts may make them one, when a phone number shows that both are theirs. */
import { randomBytes } from 'node:crypto';

import type { ServerContext } from '../../context';
import { COUNTS_AS_LEARNING } from '../../documentKinds';
import { moveOpinions } from '../../pronunciations/pronunciations';
import { isPlaceholderEmail } from '../placeholderEmail';
import { type AccountUser, findUser } from '../users';

const TICKET_LIFETIME_MS = 10 * 60_000;

const LEARNING_KINDS = Object.entries(COUNTS_AS_LEARNING).flatMap(([kind, counts]) => (counts ? kind : []));

interface Merge {
  currentId: string;
  targetId: string;
  keep: 'target' | 'current';
}

const ticketKey = (ticket: string) => `account-merge-${ticket}`;

/** What the holder of a number is told about the account that has it; a ticket when the two can be made one. */
export async function offerMerge(context: ServerContext, currentId: string, target: AccountUser) {
  const { publicId, phoneNumber, createdAt } = target;
  const maskedPhone = String(phoneNumber).replace(/^\+86(\d{3})\d{4}/, '$1****');
  const description = { target: { publicId, maskedPhone, createdAt } };
  const keep = await chooseAccount(context, currentId, target);
  if (!keep) return description;
  const merge: Merge = { currentId, targetId: target.id, keep };
  const mergeTicket = randomBytes(24).toString('hex');
  const { internalAdapter } = await context.auth.$context;
  await internalAdapter.createVerificationValue({
    identifier: ticketKey(mergeTicket),
    value: JSON.stringify(merge),
    expiresAt: new Date(Date.now() + TICKET_LIFETIME_MS),
  });
  return { ...description, mergeTicket, keep };
}

/** The account that is left; null when a merge would lose an address or what was learned. */
async function chooseAccount(
  context: ServerContext,
  currentId: string,
  target: AccountUser,
): Promise<Merge['keep'] | null> {
  const current = await findUser(context, currentId);
  if (!current || (hasOwnEmail(current) && hasOwnEmail(target))) return null;
  if (!(await hasLearned(context, target.id))) return 'current';
  return (await hasLearned(context, currentId)) ? null : 'target';
}

const hasOwnEmail = ({ email }: AccountUser) => !isPlaceholderEmail(email);

async function hasLearned({ database }: ServerContext, userId: string): Promise<boolean> {
  const found = await database.client.execute({
    sql: `SELECT 1 FROM documents WHERE owner = ? AND kind IN (${LEARNING_KINDS.map(() => '?')}) LIMIT 1`,
    args: [userId, ...LEARNING_KINDS],
  });
  return found.rows.length > 0;
}

/** The user who is left; null for a ticket that is used, old or somebody else's. */
export async function redeemTicket(
  context: ServerContext,
  ticket: string,
  userId: string,
): Promise<{ switched: boolean; user: AccountUser } | null> {
  const { internalAdapter } = await context.auth.$context;
  const stored = await internalAdapter.consumeVerificationValue(ticketKey(ticket));
  if (!stored || stored.expiresAt < new Date()) return null;
  const { currentId, targetId, keep }: Merge = JSON.parse(stored.value);
  if (currentId !== userId) return null;
  const [current, target] = await Promise.all([findUser(context, currentId), findUser(context, targetId)]);
  if (!current || !target) return null;
  // Something may have been learned since the offer.
  if ((await chooseAccount(context, currentId, target)) !== keep) return null;
  const switched = keep === 'target';
  const [kept, dropped] = switched ? [target, current] : [current, target];
  const { phoneNumber } = target;
  await context.database.documents.moveOwner(dropped.id, kept.id);
  await moveOpinions(context, dropped.id, kept.id);
  await moveSignInMethods(context, dropped, kept, phoneNumber);
  await context.database.documents.forgetOwner(dropped.id);
  return { switched, user: kept };
}

async function moveSignInMethods(
  { database }: ServerContext,
  from: AccountUser,
  to: AccountUser,
  phoneNumber: string | null,
): Promise<void> {
  const takesEmail = hasOwnEmail(from);
  const { email, emailVerified } = takesEmail ? from : to;
  await database.client.batch(
    [
      // Of two passwords the one that goes with the address stays.
      {
        sql: `DELETE FROM account WHERE providerId = 'credential' AND userId = ?`,
        args: [takesEmail ? to.id : from.id],
      },
      {
        sql: `UPDATE account SET accountId = ? WHERE providerId = 'credential' AND userId = ?`,
        args: [to.id, from.id],
      },
      { sql: 'UPDATE account SET userId = ? WHERE userId = ?', args: [to.id, from.id] },
      { sql: 'DELETE FROM session WHERE userId = ?', args: [from.id] },
      { sql: 'DELETE FROM user WHERE id = ?', args: [from.id] },
      {
        sql: `UPDATE user SET email = ?, emailVerified = ?, phoneNumber = ?, phoneNumberVerified = 1,
                wechatVerified = ? WHERE id = ?`,
        args: [
          email,
          Number(emailVerified),
          phoneNumber,
          Number(from.wechatVerified || to.wechatVerified),
          to.id,
        ],
      },
    ],
    'write',
  );
}
