const entries = new Map();

module.exports = {
  getItem: (name) => entries.get(name) ?? null,
  setItem: (name, text) => void entries.set(name, text),
};
