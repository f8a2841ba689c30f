/** The base of an Apple Pay or Google Pay error. Tell these errors apart by class: some share a name. */
export const defineWalletError = (defaultName: string, defaultMessage: string) =>
  class extends Error {
    constructor({ name = defaultName, message = defaultMessage }: { name?: string; message?: string } = {}) {
      super(message);
      this.name = name;
    }
  };
