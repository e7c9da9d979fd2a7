/** "inactive": still in sight, but something else has the user's attention, such as a call or the app switcher. */
export type AppActivity = 'active' | 'inactive' | 'background';
