import type { ReactNode } from 'react';

/** For a text in Thai: screen readers then speak it with a Thai voice. */
export const IN_THAI = { accessibilityLanguage: 'th' };

/** For the Thai in a text of another language. Phones tell the languages of one text apart by themselves. */
export const markThai = (children: ReactNode): ReactNode => children;
