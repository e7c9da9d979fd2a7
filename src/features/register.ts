import { registerCapture } from './capture/register';
import { registerCourse } from './course/register';
import { registerDictionary } from './dictionary/register';
import { registerStudy } from './study/register';
import { registerWordLists } from './wordLists/register';

/** Lets each feature fill the slots of the parts below it. Runs once, before the first screen. */
export function registerFeatures(): void {
  registerDictionary();
  registerCourse();
  registerCapture();
  registerStudy();
  registerWordLists();
}
