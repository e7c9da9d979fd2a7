/** Keys are typed from the English tables, so that a wrong one fails the type check. */
import 'i18next';

declare module 'i18next' {
  interface CustomTypeOptions {
    defaultNS: 'common';
    returnNull: false;
    resources: {
      common: typeof import('./en/common').default;
      settings: typeof import('./en/settings').default;
      auth: typeof import('./en/auth').default;
      course: typeof import('./en/course').default;
      study: typeof import('./en/study').default;
      dashboard: typeof import('./en/dashboard').default;
      nav: typeof import('./en/nav').default;
      errors: typeof import('./en/errors').default;
      explore: typeof import('./en/explore').default;
      games: typeof import('./en/games').default;
      leaderboard: typeof import('./en/leaderboard').default;
      referral: typeof import('./en/referral').default;
      training: typeof import('./en/training').default;
      dictionary: typeof import('./en/dictionary').default;
      home: typeof import('./en/home').default;
      feedback: typeof import('./en/feedback').default;
      legal: typeof import('./en/legal').default;
      'word-lists': typeof import('./en/word-lists').default;
      cap: typeof import('./en/cap').default;
      announcement: typeof import('./en/announcement').default;
      tutor: typeof import('./en/tutor').default;
      conversation: typeof import('./en/conversation').default;
      messages: typeof import('./en/messages').default;
      listen: typeof import('./en/listen').default;
      basics: typeof import('./en/basics').default;
    };
  }
}
