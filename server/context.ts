import type { Auth } from './accounts/auth';
import type { ServerConfig } from './config';
import type { Database } from './database';

/** What every group of routes gets to work with. */
export interface ServerContext {
  config: ServerConfig;
  database: Database;
  auth: Auth;
}
