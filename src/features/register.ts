import { registerCourse } from './course/register';
import { registerDictionary } from './dictionary/register';
import { registerListening } from './listening/register';
import { registerStudy } from './study/register';
import { registerTutor } from './tutor/register';

/** Lets each feature fill the slots of the parts below it. Runs once, before the first screen. */
export function registerFeatures(): void {
  registerDictionary();
  registerCourse();
  registerStudy();
  registerListening();
  registerTutor();
}
