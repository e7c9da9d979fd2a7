/** What the pages of a level hand on to each other, until somebody else signs in. */
import type { CourseV3Bootstrap } from '@/features/courseContent/types';

const bootstraps = new Map<string, CourseV3Bootstrap>();
const listOffsets = new Map<string, number>();
let generation = 0;

/** A page takes it when it opens: what it loads for one learner is then never remembered for the next. */
export const levelMemoryGeneration = () => generation;

export function rememberLevelBootstrap(
  levelId: string,
  bootstrap: CourseV3Bootstrap,
  ofGeneration: number,
): void {
  if (ofGeneration === generation) bootstraps.set(levelId, bootstrap);
}

export const rememberedLevelBootstrap = (levelId: string) => bootstraps.get(levelId);

export function rememberLevelListScroll(levelId: string, offset: number): void {
  listOffsets.set(levelId, offset);
}

export const rememberedLevelListScroll = (levelId: string) => listOffsets.get(levelId);

export function clearLevelMemory(): void {
  bootstraps.clear();
  listOffsets.clear();
  generation++;
}
