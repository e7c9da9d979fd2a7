import { actions } from './actions';
import { adjectives } from './adjectives';
import { body } from './body';
import { culture } from './culture';
import { feelings } from './feelings';
import { food } from './food';
import { grammar } from './grammar';
import { home } from './home';
import { menu } from './menu';
import { nature } from './nature';
import { numbers } from './numbers';
import { people } from './people';
import { phrases } from './phrases';
import { places } from './places';
import type { WordTopic } from './rows';
import { time } from './time';
import { travel } from './travel';
import { verbs } from './verbs';
import { work } from './work';

export const topics: WordTopic[] = [
  phrases,
  verbs,
  grammar,
  people,
  food,
  numbers,
  time,
  places,
  travel,
  home,
  adjectives,
  actions,
  body,
  feelings,
  nature,
  work,
  culture,
  menu,
];
