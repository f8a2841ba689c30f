import { firstValueFrom } from 'rxjs';
import { KeyValueStorageKey, KeyValueStorageService } from './KeyValueStorageService';
import { plainStorage } from './plainStorage';

const key = KeyValueStorageKey.LAST_SHOWN_RELEASE_NOTES_VERSION;

it('writes once per subscription and reads the stored value', async () => {
  expect(await firstValueFrom(KeyValueStorageService.getStringValue(key))).toBeNull();
  const write = jest.spyOn(plainStorage, 'setItem');
  const write$ = KeyValueStorageService.setStringValue(key, '1.2.3');
  expect(write).not.toHaveBeenCalled();
  for (const _ of [1, 2]) await firstValueFrom(write$);
  expect(write).toHaveBeenCalledTimes(2);
  expect(await firstValueFrom(KeyValueStorageService.getStringValue(key))).toBe('1.2.3');
});

it('reads everything but the word true as false', async () => {
  const read$ = KeyValueStorageService.getBooleanValue(key);
  const read = async (text: string) => {
    await plainStorage.setItem(key, text);
    return firstValueFrom(read$);
  };
  expect([await read('TRUE'), await read('false'), await read('true')]).toEqual([false, false, true]);
  await firstValueFrom(KeyValueStorageService.setBooleanValue(key, false));
  expect([await firstValueFrom(read$), await plainStorage.getItem(key)]).toEqual([false, 'false']);
});
