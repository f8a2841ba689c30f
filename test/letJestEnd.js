// Intervals that run for the app's lifetime, such as the log's flush, must not keep Jest from exiting.
const start = global.setInterval;
global.setInterval = (...values) => {
  const timer = start(...values);
  timer.unref();
  return timer;
};
