import { studySettingsButtonSlot } from '@/shell/slots';

import { HeaderSettingsButton } from './settings/HeaderSettingsButton';

export function registerStudy(): void {
  studySettingsButtonSlot.add(HeaderSettingsButton);
}
