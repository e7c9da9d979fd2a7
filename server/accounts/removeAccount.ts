import type { ServerContext } from '../context';
import { moveOpinions } from '../pronunciations/pronunciations';

/** Deletes a learner with everything that is theirs; photos and recordings go with the documents that they belong to. */
export async function removeAccount(context: ServerContext, userId: string): Promise<void> {
  const { internalAdapter } = await context.auth.$context;
  await context.database.documents.removeOwner(userId);
  await moveOpinions(context, userId, null);
  // Codes for a new address or number name the account.
  await context.database.client.execute({
    sql: 'DELETE FROM verification WHERE instr(identifier, ?1) > 0 OR instr(value, ?1) > 0',
    args: [userId],
  });
  // Late: while the account stands, whoever gets an error can try again.
  await internalAdapter.deleteUser(userId);
  await context.database.documents.forgetOwner(userId);
}
