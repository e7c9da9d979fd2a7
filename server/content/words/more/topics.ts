import type { WordTopic } from '../rows';
import { actions } from './actions';
import { amounts } from './amounts';
import { arts } from './arts';
import { belief } from './belief';
import { body } from './body';
import { city } from './city';
import { education } from './education';
import { food } from './food';
import { home } from './home';
import { linking } from './linking';
import { media } from './media';
import { mind } from './mind';
import { money } from './money';
import { nature } from './nature';
import { people } from './people';
import { qualities } from './qualities';
import { science } from './science';
import { society } from './society';
import { sport } from './sport';
import { state } from './state';
import { talk } from './talk';
import { technology } from './technology';
import { time } from './time';
import { travel } from './travel';
import { work } from './work';

/** Words to look up, which no unit teaches. Each topic has its most used words first: searches offer them in this order. */
export const moreTopics: WordTopic[] = [
  actions,
  amounts,
  arts,
  belief,
  body,
  city,
  education,
  food,
  home,
  linking,
  media,
  mind,
  money,
  nature,
  people,
  qualities,
  science,
  society,
  sport,
  state,
  talk,
  technology,
  time,
  travel,
  work,
];
