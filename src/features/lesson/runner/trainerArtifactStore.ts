import { createStore } from 'zustand/vanilla';

import type { TrainerArtifact } from '@/features/courseContent/cardTypes';
import { parseTrainerArtifacts, type TrainerArtifacts } from '@/features/lessonKit/trainers/trainerSentences';
import { keyValueStore } from '@/platform/keyValueStore';
import { captureError } from '@/services/telemetry';

interface TrainerArtifactState {
  artifacts: TrainerArtifacts;
  /** Steps that go on with an earlier sentence wait for this. */
  isRestored: boolean;
  restore: () => Promise<void>;
  add: (artifact: TrainerArtifact) => void;
}

const byId = (artifacts: Iterable<TrainerArtifact>) =>
  [...artifacts].map((artifact) => [artifact.trainerId, artifact] as const);

/** The sentences that the learner built in one unit. They stay on the device under `key`. */
export function createTrainerArtifactStore(key: string) {
  /** Nothing may be written over stored sentences that haven't been read. */
  let hasReadStored = false;
  let hasNewArtifact = false;
  let writing = Promise.resolve();

  const report = (error: unknown, step: 'restore' | 'cleanup' | 'persist') =>
    captureError(error, 'runtime', { scope: `course-v3-trainer-artifacts-${step}`, key });

  return createStore<TrainerArtifactState>()((set, get) => {
    async function mergeStored(): Promise<void> {
      const text = await keyValueStore.getItem(key);
      hasReadStored = true;
      if (text === null) return;
      const stored = parseTrainerArtifacts(text);
      if (stored) {
        // What was built meanwhile is newer.
        set(({ artifacts }) => ({ artifacts: new Map([...byId(stored), ...artifacts]) }));
        return;
      }
      report(new Error('The stored sentences are no list of sentences'), 'restore');
      await keyValueStore.removeItem(key).catch((error) => report(error, 'cleanup'));
    }

    async function write(): Promise<void> {
      try {
        if (!hasReadStored) await mergeStored();
        await keyValueStore.setItem(key, JSON.stringify([...get().artifacts.values()]));
      } catch (error) {
        report(error, 'persist');
      }
    }
    // One after the other, so that the latest state is what remains.
    const writeNext = () => {
      writing = writing.then(write);
    };

    return {
      artifacts: new Map(),
      isRestored: false,
      async restore() {
        await mergeStored().catch((error) => report(error, 'restore'));
        set({ isRestored: true });
        if (hasNewArtifact) writeNext();
      },
      add(artifact) {
        hasNewArtifact = true;
        set(({ artifacts }) => ({ artifacts: new Map(artifacts).set(artifact.trainerId, artifact) }));
        if (get().isRestored) writeNext();
      },
    };
  });
}

export type TrainerArtifactStore = ReturnType<typeof createTrainerArtifactStore>;
