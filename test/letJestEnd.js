// What repeats for as long as the app runs, such as sending its log, must not keep jest waiting.
const start = global.setInterval;
global.setInterval = (...values) => {
  const timer = start(...values);
  timer.unref();
  return timer;
};
