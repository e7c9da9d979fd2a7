/** On phones every table is in the app's bundle already, so none has to be waited for. */
import enCommon from './en/common';
import enSettings from './en/settings';
import enAuth from './en/auth';
import enCourse from './en/course';
import enStudy from './en/study';
import enDashboard from './en/dashboard';
import enNav from './en/nav';
import enErrors from './en/errors';
import enExplore from './en/explore';
import enGames from './en/games';
import enLeaderboard from './en/leaderboard';
import enReferral from './en/referral';
import enTraining from './en/training';
import enDictionary from './en/dictionary';
import enHome from './en/home';
import enFeedback from './en/feedback';
import enLegal from './en/legal';
import enWordLists from './en/word-lists';
import enCap from './en/cap';
import enAnnouncement from './en/announcement';
import enTutor from './en/tutor';
import enConversation from './en/conversation';
import enMessages from './en/messages';
import enListen from './en/listen';
import enBasics from './en/basics';
import zhCommon from './zh/common';
import zhSettings from './zh/settings';
import zhAuth from './zh/auth';
import zhCourse from './zh/course';
import zhStudy from './zh/study';
import zhDashboard from './zh/dashboard';
import zhNav from './zh/nav';
import zhErrors from './zh/errors';
import zhExplore from './zh/explore';
import zhGames from './zh/games';
import zhLeaderboard from './zh/leaderboard';
import zhReferral from './zh/referral';
import zhTraining from './zh/training';
import zhDictionary from './zh/dictionary';
import zhHome from './zh/home';
import zhFeedback from './zh/feedback';
import zhLegal from './zh/legal';
import zhWordLists from './zh/word-lists';
import zhCap from './zh/cap';
import zhAnnouncement from './zh/announcement';
import zhTutor from './zh/tutor';
import zhConversation from './zh/conversation';
import zhMessages from './zh/messages';
import zhListen from './zh/listen';
import zhBasics from './zh/basics';
import type { TextTables } from './namespaces';

export const START_TABLES = {
  en: {
    common: enCommon,
    settings: enSettings,
    auth: enAuth,
    course: enCourse,
    study: enStudy,
    dashboard: enDashboard,
    nav: enNav,
    errors: enErrors,
    explore: enExplore,
    games: enGames,
    leaderboard: enLeaderboard,
    referral: enReferral,
    training: enTraining,
    dictionary: enDictionary,
    home: enHome,
    feedback: enFeedback,
    legal: enLegal,
    'word-lists': enWordLists,
    cap: enCap,
    announcement: enAnnouncement,
    tutor: enTutor,
    conversation: enConversation,
    messages: enMessages,
    listen: enListen,
    basics: enBasics,
  },
  zh: {
    common: zhCommon,
    settings: zhSettings,
    auth: zhAuth,
    course: zhCourse,
    study: zhStudy,
    dashboard: zhDashboard,
    nav: zhNav,
    errors: zhErrors,
    explore: zhExplore,
    games: zhGames,
    leaderboard: zhLeaderboard,
    referral: zhReferral,
    training: zhTraining,
    dictionary: zhDictionary,
    home: zhHome,
    feedback: zhFeedback,
    legal: zhLegal,
    'word-lists': zhWordLists,
    cap: zhCap,
    announcement: zhAnnouncement,
    tutor: zhTutor,
    conversation: zhConversation,
    messages: zhMessages,
    listen: zhListen,
    basics: zhBasics,
  },
} satisfies { en: TextTables; zh: TextTables };
