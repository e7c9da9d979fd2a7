/** On phones every table is in the app's bundle already, so none has to be waited for. */
import enAnnouncement from './en/announcement';
import enAuth from './en/auth';
import enBasics from './en/basics';
import enCap from './en/cap';
import enCommon from './en/common';
import enConversation from './en/conversation';
import enCourse from './en/course';
import enDashboard from './en/dashboard';
import enDictionary from './en/dictionary';
import enErrors from './en/errors';
import enExplore from './en/explore';
import enFeedback from './en/feedback';
import enGames from './en/games';
import enHome from './en/home';
import enLeaderboard from './en/leaderboard';
import enLegal from './en/legal';
import enListen from './en/listen';
import enMessages from './en/messages';
import enNav from './en/nav';
import enReferral from './en/referral';
import enSettings from './en/settings';
import enStudy from './en/study';
import enTraining from './en/training';
import enTutor from './en/tutor';
import enWordLists from './en/word-lists';
import type { TextTables } from './namespaces';
import zhAnnouncement from './zh/announcement';
import zhAuth from './zh/auth';
import zhBasics from './zh/basics';
import zhCap from './zh/cap';
import zhCommon from './zh/common';
import zhConversation from './zh/conversation';
import zhCourse from './zh/course';
import zhDashboard from './zh/dashboard';
import zhDictionary from './zh/dictionary';
import zhErrors from './zh/errors';
import zhExplore from './zh/explore';
import zhFeedback from './zh/feedback';
import zhGames from './zh/games';
import zhHome from './zh/home';
import zhLeaderboard from './zh/leaderboard';
import zhLegal from './zh/legal';
import zhListen from './zh/listen';
import zhMessages from './zh/messages';
import zhNav from './zh/nav';
import zhReferral from './zh/referral';
import zhSettings from './zh/settings';
import zhStudy from './zh/study';
import zhTraining from './zh/training';
import zhTutor from './zh/tutor';
import zhWordLists from './zh/word-lists';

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
