import { registerCapture } from './capture/register';
import { registerCourse } from './course/register';
import { registerDictionary } from './dictionary/register';
import { registerGames } from './games/register';
import { registerListening } from './listening/register';
import { registerSettings } from './settings/register';
import { registerStudy } from './study/register';
import { registerTutor } from './tutor/register';
import { registerWordLists } from './wordLists/register';

/** Lets each feature fill the slots of the parts below it. Runs once, before the first screen. */
export function registerFeatures(): void {
  registerDictionary();
  registerCourse();
  registerCapture();
  registerStudy();
  registerListening();
  registerSettings();
  registerTutor();
  registerGames();
  registerWordLists();
}
