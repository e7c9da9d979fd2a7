import type { Settings } from './src/platform/settings/types';

export function settingsFromEnvironment(env?: NodeJS.ProcessEnv): Settings;
