import type { Auth } from './accounts/auth';
import type { ServerConfig } from './config';
import type { Database } from './database';
import type { PrivateFiles } from './privateFiles';

/** What every group of routes gets to work with. */
export interface ServerContext {
  config: ServerConfig;
  database: Database;
  files: PrivateFiles;
  auth: Auth;
}
