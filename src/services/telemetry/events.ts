/** The app's analytics events, one sender each. Their names and properties are what the dashboards read. */
export * from './events/accountEvents';
export * from './events/conversationEvents';
export * from './events/dictionaryEvents';
export * from './events/gameEvents';
export * from './events/generalEvents';
export * from './events/listenEvents';
export * from './events/settingsEvents';
export * from './events/studyEvents';
export * from './events/trainingEvents';
export * from './events/unversionedCourseEvents';
