/** The preview's frames show only the sandbox, which has no sessions. */
export const endWebSessions = (): void => {};
