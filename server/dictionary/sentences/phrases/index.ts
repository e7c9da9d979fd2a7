// What people say as a whole, by occasion. A line more is all that a new sentence needs.
import type { Line } from '../lines';
import { eating } from './eating';
import { gettingAround } from './gettingAround';
import { health } from './health';
import { people } from './people';
import { shopping } from './shopping';
import { staying } from './staying';
import { talk } from './talk';
import { trouble } from './trouble';
import { work } from './work';

/** What travellers ask for. */
export const requests: Line[] = [...trouble, ...eating, ...staying, ...gettingAround, ...shopping, ...health];

export const phrases: Line[] = [...requests, ...people, ...work, ...talk];
