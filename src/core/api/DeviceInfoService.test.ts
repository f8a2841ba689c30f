const pixel = {
  systemName: 'Android',
  systemVersion: '15',
  isTablet: true,
  brand: 'google',
  model: 'Pixel Tablet',
  deviceId: 'tangorpro',
  bundleId: 'com.orv.mobile',
  buildNumber: '42',
};

/** Reloads the service, which reads the device facts only once. */
function describePhone(phoneOS: string, deviceFacts: object) {
  jest.resetModules();
  jest.doMock('@/platform/device/phone', () => ({ phoneOS }));
  jest.doMock('@/platform/device/deviceFacts', () => ({ deviceFacts }));
  return require('./DeviceInfoService').DeviceInfoService;
}

it('describes an Android tablet', () => {
  expect(describePhone('android', pixel)).toMatchObject({
    systemInfo: 'Android 15',
    deviceType: 'Tablet',
    deviceName: 'google Pixel Tablet',
    userAgent: 'com.orv.mobile/42-sandbox (Android;15) Tablet,google,Pixel Tablet,tangorpro',
    clientInfo: { os: 'android', client: 'native_app', device: 'tablet' },
  });
});

it('names an iPhone by its model alone', () => {
  expect(
    describePhone('ios', { ...pixel, isTablet: false, brand: 'Apple', model: 'iPhone 15' }),
  ).toMatchObject({
    deviceName: 'iPhone 15',
    clientInfo: { os: 'ios', device: 'mobile' },
  });
});
