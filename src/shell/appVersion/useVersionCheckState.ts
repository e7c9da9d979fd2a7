import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useSession } from '@/auth/SessionProvider';
import { getInstalledVersion } from '@/platform/installedVersion/installedVersion';
import { ApiError, apiClient } from '@/services/apiClient';

import { getReleaseChannel } from './releaseChannel';
import { type AppVersionInfo, type Changelog, getUpdateLevel, type UpdateLevel } from './versionRules';

export interface AppVersionCheckState {
  /** What the dialog should show. */
  status: UpdateLevel;
  /** "" when there is none. */
  storeUrl: string;
  /** "" until a reply has named one. */
  latestVersion: string;
  changelog?: Changelog;
  /** A check runs that the user or the server asked for. */
  checking: boolean;
  /** An update is needed, but where to get it isn't known. */
  configError: boolean;
  /** Also after the user put the update off. */
  hasUpdate: boolean;
  dismissSoft: () => void;
  checkNow: () => Promise<void>;
  retryUpdateConfig: () => Promise<void>;
  /** For the API client: the server refused a request of this version. */
  reportClientUpdateRequired: () => void;
}

interface Finding {
  level: UpdateLevel;
  storeUrl: string;
  latestVersion: string;
  changelog?: Changelog;
  configError: boolean;
}

const NOTHING_FOUND: Finding = { level: 'idle', storeUrl: '', latestVersion: '', configError: false };

function isNotConfigured(error: unknown): boolean {
  return (
    error instanceof ApiError && error.status === 404 && error.problem?.code === 'APP_VERSION_NOT_CONFIGURED'
  );
}

/** What a reply changes. `forced`: the server has refused this version, whatever the reply says. */
function readReply(info: AppVersionInfo | null, forced: boolean): Partial<Finding> {
  if (!info?.latestVersion) return forced ? { configError: true } : {};
  const { latestVersion, updateUrl, changelog } = info;
  const reply = { storeUrl: updateUrl || '', latestVersion, changelog };
  if (!forced && !info.minimumVersion) return reply; // nothing to compare with
  const { version, build } = getInstalledVersion();
  const level = forced ? 'force' : getUpdateLevel(version ?? '', Number(build) || 0, info);
  return { ...reply, level, configError: level === 'force' && !updateUrl };
}

function readFailure(error: unknown, forced: boolean): Partial<Finding> {
  if (forced) return { configError: true };
  return isNotConfigured(error) ? { level: 'idle', configError: false } : {};
}

export function useVersionCheckState(): AppVersionCheckState {
  const { isLoading, token } = useSession();
  const [finding, setFinding] = useState(NOTHING_FOUND);
  const [postponed, setPostponed] = useState(false);
  const [awaitedChecks, setAwaitedChecks] = useState(0);
  const latestRequest = useRef(0);
  const runningCheck = useRef<Promise<void> | null>(null);
  const forced = useRef(false);
  const lastAutomaticToken = useRef<string | null | undefined>(undefined);

  const learn = (news: Partial<Finding>) => setFinding((before) => ({ ...before, ...news }));

  async function askServer(): Promise<void> {
    const request = ++latestRequest.current;
    const path = `/api/app/version?channel=${encodeURIComponent(getReleaseChannel())}&platform=android`;
    let news: Partial<Finding>;
    try {
      const info = await apiClient.get<AppVersionInfo | null>(path);
      news = readReply(info, forced.current);
    } catch (error) {
      news = readFailure(error, forced.current);
    }
    if (request !== latestRequest.current) return; // a newer check has begun
    runningCheck.current = null;
    learn(news);
  }

  function check(): Promise<void> {
    if (!getInstalledVersion().version && !forced.current) return Promise.resolve();
    runningCheck.current = askServer();
    return runningCheck.current;
  }

  /** Lets the user see that the check runs. */
  async function awaitCheck(running: Promise<void>): Promise<void> {
    setAwaitedChecks((count) => count + 1);
    await running;
    setAwaitedChecks((count) => count - 1);
  }

  function checkNow(): Promise<void> {
    learn({ configError: false });
    return awaitCheck(check());
  }

  function reportClientUpdateRequired(): void {
    forced.current = true;
    setFinding({ ...NOTHING_FOUND, level: 'force' });
    // The refused request may be the check itself, and another one would be refused too, without end. Whichever request
    // it was, the running check ends in what a new one would.
    void awaitCheck(runningCheck.current ?? check());
  }

  const checkAfterSessionChange = useEffectEvent(() => {
    if (isLoading || lastAutomaticToken.current === token) return;
    lastAutomaticToken.current = token;
    void check();
  });
  useEffect(() => checkAfterSessionChange(), [isLoading, token]);

  const { level, ...found } = finding;
  return {
    ...found,
    status: level === 'soft' && postponed ? 'idle' : level,
    hasUpdate: level !== 'idle',
    checking: awaitedChecks > 0,
    dismissSoft: () => setPostponed(true),
    checkNow,
    retryUpdateConfig: checkNow,
    reportClientUpdateRequired,
  };
}
