/**
 * Units that were opened once, as files: one for each user, unit and revision of its content. A file of an older
 * revision is never asked for again.
 */
import { failureText } from '@/platform/failures';
import { fileStore } from '@/platform/fileStore/fileStore';
import { courseLogger } from '@/services/telemetry';

import { type CourseV3UnitCache, isCourseUnit, isUnitCache } from './replies';

export type { CourseV3UnitCache } from './replies';

/** "." and "..", which the encoding leaves as they are, would lead out of the user's directory. */
const encodeName = (id: string) =>
  /^\.{1,2}$/.test(id) ? id.replaceAll('.', '%2E') : encodeURIComponent(id);

/** Addresses are URLs, in which a file's name is encoded once more. */
const addressPart = encodeURIComponent;

const directoryOf = (userId: string) =>
  `${fileStore.documentDirectory}course-v3/${addressPart(encodeName(userId))}/units/`;

const entryName = (unitId: string, revision: string) =>
  `${encodeURIComponent(unitId)}--${encodeURIComponent(revision)}`;

const addressOf = (userId: string, unitId: string, revision: string) =>
  directoryOf(userId) + addressPart(`${entryName(unitId, revision)}.json`);

/** Whether the unit is on the device, in whichever revision. */
export async function hasCourseV3Unit(userId: string, unitId: string): Promise<boolean> {
  await fileStore.whenReady();
  const directory = directoryOf(userId);
  if (!fileStore.directoryExists(directory)) return false;
  return fileStore.listDirectory(directory).some((name) => name.startsWith(entryName(unitId, '')));
}

/** Null when there is nothing usable. Never fails. */
export async function readCourseV3Unit(
  userId: string,
  unitId: string,
  revision: string,
): Promise<CourseV3UnitCache | null> {
  await fileStore.whenReady();
  const address = addressOf(userId, unitId, revision);
  let stored: unknown;
  try {
    if (!fileStore.fileExists(address)) return null;
    stored = JSON.parse(await fileStore.readText(address));
    if (isUnitCache(stored)) return stored;
    throw new Error('Invalid Course v3 cache payload');
  } catch (error) {
    // Older versions of the app stored the unit alone.
    if (isCourseUnit(stored)) {
      courseLogger.info('Discarding legacy Course v3 unit cache', {
        unitId,
        revision,
        reason: 'legacy_format',
      });
    } else {
      courseLogger.warn('Discarding corrupt Course v3 unit cache', {
        unitId,
        revision,
        error: failureText(error),
      });
    }
    discard(address, unitId, revision);
    return null;
  }
}

function discard(address: string, unitId: string, revision: string): void {
  try {
    fileStore.deleteFile(address);
  } catch (error) {
    courseLogger.error(
      'Failed to delete corrupt Course v3 unit cache — file stays on disk, every read will re-parse and fail',
      { unitId, revision, error: failureText(error) },
    );
  }
}

export async function writeCourseV3Unit(
  userId: string,
  unitId: string,
  revision: string,
  record: CourseV3UnitCache,
): Promise<void> {
  if (!isUnitCache(record)) throw new Error('Cannot cache an invalid Course v3 unit');
  await fileStore.whenReady();
  const directory = directoryOf(userId);
  const random = Math.random().toString(16).slice(2);
  const temporary = directory + addressPart(`.${entryName(unitId, revision)}-${Date.now()}-${random}.tmp`);
  // Nothing below waits, so an entry is either the old one, the new one or missing, but never half written.
  fileStore.createDirectory(directory);
  try {
    fileStore.writeText(temporary, JSON.stringify(record));
    fileStore.moveFile(temporary, addressOf(userId, unitId, revision));
  } catch (error) {
    try {
      fileStore.deleteFile(temporary);
    } catch {
      // The first failure says what went wrong.
    }
    throw error;
  }
}
