const mockSdk = { configure: jest.fn(), profileRequest: jest.fn() };
const mockLogger = { info: jest.fn(), warn: jest.fn() };
jest.mock('@/platform/vendors/deviceFingerprint', () => ({ deviceFingerprint: mockSdk }));
jest.mock('@/core/api/logger', () => ({ logger: mockLogger }));

/** Loads a fresh service, as after an app start. */
function start({ os = 'ios', status = 1, disabled = 'false' } = {}) {
  jest.resetModules();
  const config: Record<string, string> = {
    CYBERSOURCE_MERCHANT_ID: 'shop',
    DISABLE_CYBERSOURCE_DO_PROFILE: disabled,
  };
  jest.doMock('@/platform/device/phone', () => ({ phoneOS: os }));
  jest.doMock('@/platform/runtime/buildConfig', () => ({ buildConfig: (key: string) => config[key] }));
  mockSdk.configure.mockReset().mockResolvedValue(true);
  mockSdk.profileRequest.mockReset().mockImplementation(async (sessionId) => ({ status, sessionId }));
  mockLogger.warn.mockReset();
  return (require('./CyberSourceService') as typeof import('./CyberSourceService')).CyberSourceService;
}

test('configures once, and profiles under the merchant id and order id', async () => {
  const service = start({ os: 'android', disabled: 'true' });
  await expect(service.doProfileRequest('17')).rejects.toThrow(/configure is called before/);
  await Promise.all([service.configure(), service.configure()]);
  await expect(service.doProfileRequest('17')).resolves.toBe('shop17');
  expect(mockSdk.configure).toHaveBeenCalledTimes(1);
});

test.each([
  [{ os: 'android', status: 9 }, 'partialprofile:8'],
  [{ os: 'android', status: 2 }, 'connectionerror:2'],
  [{ status: 9 }, 'invalidorgid:9'],
  [{ status: 77 }, 'unknown:77'],
  [{ disabled: 'true' }, 'Config.DISABLE_CYBERSOURCE_DO_PROFILE is set to true!'],
])('%j fails with %s', async (phone, message) => {
  const service = start(phone);
  await service.configure();
  await expect(service.doProfileRequest('17')).rejects.toThrow(message);
  expect(mockLogger.warn).toHaveBeenCalledTimes(1);
});

test('a failed configuration fails every later request', async () => {
  const service = start();
  mockSdk.configure.mockRejectedValueOnce(new Error('No SDK'));
  await expect(service.configure()).rejects.toThrow('No SDK');
  await expect(service.configure()).rejects.toThrow('No SDK');
  await expect(service.doProfileRequest('17')).rejects.toThrow('No SDK');
  expect(mockLogger.warn).toHaveBeenCalledTimes(1);
});
