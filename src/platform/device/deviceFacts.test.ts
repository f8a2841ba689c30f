// Checks that the system's name is fixed on Android and passed on from the device on iOS. The
// facts are computed at import, so each case resets the modules and requires them afresh.
it.each([
  ['android', 'maker/model/board:14/UP1A/123:user/release-keys', 'Android'],
  ['ios', 'iPadOS', 'iPadOS'],
])('on %s, names the system "%s" as "%s"', (phoneOS, osName, systemName) => {
  jest.resetModules();
  jest.doMock('./phone', () => ({ phoneOS }));
  jest.doMock('expo-device', () => ({ osName, DeviceType: {} }));
  expect(require('./deviceFacts').deviceFacts.systemName).toBe(systemName);
});
