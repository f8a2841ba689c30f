// Makes Node as strict as Hermes, so that code which would fail only on a phone fails its unit test too.
const isoDate = /^(\d{4}|[+-]\d{6})(-\d\d){0,2}([T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?$/;
/** What `toString` and `toUTCString` return. */
const spelledDate = /^[A-Z][a-z]{2}(, \d\d [A-Z][a-z]{2}| [A-Z][a-z]{2} \d\d) \d{4} \d\d:\d\d:\d\d GMT/;
const isUnreadable = (value) => typeof value === 'string' && !isoDate.test(value) && !spelledDate.test(value);

const strictDates = new WeakSet();

function makeStrict(LenientDate) {
  if (strictDates.has(LenientDate)) return LenientDate;
  const parse = (text) => (isUnreadable(text) ? Number.NaN : LenientDate.parse(text));
  const StrictDate = new Proxy(LenientDate, {
    construct: (target, args, newTarget) =>
      Reflect.construct(target, args.length === 1 && isUnreadable(args[0]) ? [Number.NaN] : args, newTarget),
    get: (target, key) => (key === 'parse' ? parse : target[key]),
  });
  strictDates.add(StrictDate);
  return StrictDate;
}

// An accessor, because fake timers install a Date of their own.
let currentDate = makeStrict(Date);
Object.defineProperty(globalThis, 'Date', {
  configurable: true,
  get: () => currentDate,
  set: (replacement) => {
    currentDate = makeStrict(replacement);
  },
});

delete Array.prototype.toSorted;
delete Object.groupBy;
delete Map.groupBy;
delete Intl.PluralRules;
delete Intl.RelativeTimeFormat;
delete Intl.ListFormat;
