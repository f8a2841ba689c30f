const values = {};
const listeners = new Map();

function emit(name, ...values) {
  for (const [listener, event] of listeners) if (event === name) listener(...values);
}

function read(flag, defaultValue) {
  return values[flag] !== undefined
    ? { value: values[flag], variationIndex: 0, reason: { kind: 'FALLTHROUGH' } }
    : { value: defaultValue, variationIndex: null, reason: { kind: 'ERROR' } };
}

/** Mock of the flag SDK: every flag returns the caller's default until `test/setFlag.ts` sets a value. */
module.exports = {
  AutoEnvAttributes: {},
  ReactNativeLDClient: class {
    identifyResult = async () => {
      emit('dataSourceStatus', { state: 'VALID' });
      return { status: 'completed' };
    };
    setConnectionMode = async () => {};
    boolVariationDetail = read;
    numberVariationDetail = read;
    stringVariationDetail = read;
    jsonVariationDetail = read;
    allFlags = () => values;
    flush = async () => ({ result: true });
    on = (event, listener) => listeners.set(listener, event);
    off = (_event, listener) => listeners.delete(listener);
  },
  setValue(flag, value) {
    values[flag] = value;
    emit(`change:${flag}`);
  },
};
