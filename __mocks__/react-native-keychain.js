// An in-memory keychain. It starts empty in each test file.
const entries = new Map();

module.exports = {
  getInternetCredentials: async (server) => entries.get(server) ?? false,
  setInternetCredentials: async (server, username, password) => {
    entries.set(server, { server, username, password });
    return { service: server, storage: 'memory' };
  },
  resetInternetCredentials: async ({ server }) => void entries.delete(server),
};
