// Makes Node as strict as Hermes, so that code which would fail only on a phone fails its unit test too.
const isoDate =
  /^([+-]?\d+)(?:-(\d+)(?:-(\d+))?)?(?:[T ](\d+):(\d+)(?::(\d+)(?:\.(\d+))?)?(?:(Z)|([+-])(\d\d):?(\d\d))?)?$/;
/** What `toString` and `toUTCString` return. */
const spelledDate = /^[A-Z][a-z]{2}(, \d\d [A-Z][a-z]{2}| [A-Z][a-z]{2} \d\d) \d{4} \d\d:\d\d:\d\d GMT/;

/** Any number will do for a year, a month or an hour: what is too much counts on, so that a 13th month is January. */
function parseLikeHermes(text, LenientDate) {
  const iso = isoDate.exec(text);
  if (!iso) return spelledDate.test(text) ? LenientDate.parse(text) : Number.NaN;
  const [, year, month = 1, day = 1, hour, minute, second = 0, fraction = '', isUtc, sign, ...offset] = iso;
  const time = [hour ?? 0, minute ?? 0, second, fraction.slice(0, 3).padEnd(3, '0')];
  const date = new LenientDate(0);
  if (hour && !isUtc && !sign) {
    date.setFullYear(year, month - 1, day);
    return date.setHours(...time);
  }
  date.setUTCFullYear(year, month - 1, day);
  const [hours = 0, minutes = 0] = offset;
  return date.setUTCHours(...time) - Number(`${sign ?? ''}1`) * (hours * 60 + Number(minutes)) * 60_000;
}

const strictDates = new WeakSet();

function makeStrict(LenientDate) {
  if (strictDates.has(LenientDate)) return LenientDate;
  const parse = (text) => parseLikeHermes(String(text), LenientDate);
  const StrictDate = new Proxy(LenientDate, {
    construct: (target, args, newTarget) =>
      Reflect.construct(
        target,
        args.length === 1 && typeof args[0] === 'string' ? [parse(args[0])] : args,
        newTarget,
      ),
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
