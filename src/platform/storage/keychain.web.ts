/** A browser has no keychain; these values last only as long as the tab. */
export const keychain = {
  getItem: async (key: string): Promise<string | null> => sessionStorage.getItem(key),
  setItem: async (key: string, text: string): Promise<void> => sessionStorage.setItem(key, text),
  removeItem: async (key: string): Promise<void> => sessionStorage.removeItem(key),
};
