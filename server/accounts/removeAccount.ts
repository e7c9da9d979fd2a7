import type { ServerContext } from '../context';
import { moveOpinions } from '../pronunciations/pronunciations';

/** Deletes a learner with everything that is theirs; photos and recordings go with the documents that they belong to. */
export async function removeAccount(context: ServerContext, userId: string): Promise<void> {
  const { internalAdapter } = await context.auth.$context;
  await context.database.documents.removeOwner(userId);
  await moveOpinions(context, userId, null);
  // Last: while the account stands, whoever gets an error can try again.
  await internalAdapter.deleteUser(userId);
}
