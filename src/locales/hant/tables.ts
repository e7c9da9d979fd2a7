import type { TextTables } from '../namespaces';
import announcement from '../zh-Hant/announcement';
import auth from '../zh-Hant/auth';
import basics from '../zh-Hant/basics';
import cap from '../zh-Hant/cap';
import common from '../zh-Hant/common';
import conversation from '../zh-Hant/conversation';
import course from '../zh-Hant/course';
import dashboard from '../zh-Hant/dashboard';
import dictionary from '../zh-Hant/dictionary';
import errors from '../zh-Hant/errors';
import explore from '../zh-Hant/explore';
import feedback from '../zh-Hant/feedback';
import games from '../zh-Hant/games';
import home from '../zh-Hant/home';
import leaderboard from '../zh-Hant/leaderboard';
import legal from '../zh-Hant/legal';
import listen from '../zh-Hant/listen';
import messages from '../zh-Hant/messages';
import nav from '../zh-Hant/nav';
import referral from '../zh-Hant/referral';
import settings from '../zh-Hant/settings';
import study from '../zh-Hant/study';
import training from '../zh-Hant/training';
import tutor from '../zh-Hant/tutor';
import wordLists from '../zh-Hant/word-lists';

export const HANT_RESOURCES: TextTables = {
  common,
  settings,
  auth,
  course,
  study,
  dashboard,
  nav,
  errors,
  explore,
  games,
  leaderboard,
  referral,
  training,
  dictionary,
  home,
  feedback,
  legal,
  'word-lists': wordLists,
  cap,
  announcement,
  tutor,
  conversation,
  messages,
  listen,
  basics,
};
