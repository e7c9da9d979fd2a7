import { featureLinkSlot, profileRowSlot, studySettingsButtonSlot } from '@/shell/slots';

import { LearnedWordsRow } from './learnedWords/LearnedWordsRow';
import { HeaderSettingsButton } from './settings/HeaderSettingsButton';

export function registerStudy(): void {
  studySettingsButtonSlot.add(HeaderSettingsButton);
  featureLinkSlot.add({
    name: 'study',
    titleKey: 'study:landing.title',
    href: '/study',
    icon: 'school',
    tabs: ['home', 'explore'],
  });
  featureLinkSlot.add({
    name: 'focus-practice',
    titleKey: 'dashboard:focusPractice.title',
    href: '/study/focus-practice',
    icon: 'extension',
    tabs: ['explore'],
  });
  profileRowSlot.add({ name: 'LearnedWords', Component: LearnedWordsRow });
}
