import { lastValueFrom, map, timer } from 'rxjs';
import type { Address, AddressInput, AddressReplace } from '../../contract/customer/address';
import { CancelError } from '../../contract/errors/CancelError';
import { NetworkUnreachableError } from '../../contract/errors/NetworkUnreachableError';
import { BadCommunicationError, BadRequestError, NotFoundError } from '../../contract/errors/typedErrors';
import type { HttpConfig } from '../../contract/registry/http';
import { scriptedAuth } from '../scriptedAuth';
import { AddressService, type AddressToSave } from './AddressService';
import { UserService } from './UserService';

const draft: AddressToSave = {
  firstName: 'Ada',
  lastName: 'Miller',
  addressLine1: '12 Elm Street',
  city: 'Durham',
  state: 'NC',
  zipCode: '27701',
  phone1: '9195550100',
  isDefaultUserAddress: false,
  isPayPalAddress: false,
};
const first: Address = { ...draft, addressId: '1', city: 'Raleigh', isDefaultUserAddress: true };
const second: Address = { ...draft, addressId: '2', city: 'Cary' };
const third: Address = { ...draft, addressId: '3', city: 'Apex' };

/** Creates an address book that behaves like the server's, except where the script overrides it. */
function setUp(saved: Address[], script: Record<string, unknown> = {}) {
  const book = new Map(saved.map((address) => [address.addressId, address]));
  let lastId = 100;
  const save = (address: AddressInput, replacedId = '') => {
    if (address.phone1 !== undefined && !/^\d{10}$/.test(address.phone1)) return refusal;
    book.delete(replacedId);
    const addressId = `${++lastId}`;
    book.set(addressId, { ...JSON.parse(JSON.stringify(address)), addressId });
    return { userId: '7', addressId };
  };
  const auth = scriptedAuth({
    'GET /user': { phone: '9195550199' },
    'GET /user/addresses': () => ({ addresses: [...book.values()], selectedAddress: saved[0] }),
    'POST /user/addresses': ({ data }: HttpConfig) => save(data as AddressInput),
    'POST /user/replaceAddress': ({ data }: HttpConfig) => {
      const { address, addressIdToReplace } = data as AddressReplace;
      return save(address, addressIdToReplace);
    },
    ...Object.fromEntries(
      saved.map(({ addressId }) => [
        `DELETE /user/addresses/${addressId}`,
        () => (book.delete(addressId) ? '' : new NotFoundError()),
      ]),
    ),
    ...script,
  });
  return {
    auth,
    service: new AddressService(auth, new UserService(auth)),
    /** The next call of this kind reaches the server, but its response doesn't return. */
    loseResponse(call: string) {
      const respond = auth.script[call] as (request: HttpConfig) => unknown;
      auth.script[call] = (request: HttpConfig) => {
        auth.script[call] = respond;
        respond(request);
        return lost;
      };
    },
    /** The next call of this kind is the last to reach the server for so many milliseconds. */
    cutOff(call: string, duration: number) {
      const online = { ...auth.script };
      auth.script[call] = (request: HttpConfig) => {
        (online[call] as (request: HttpConfig) => unknown)(request);
        for (const operation of Object.keys(online)) auth.script[operation] = lost;
        setTimeout(() => Object.assign(auth.script, online), duration);
        return lost;
      };
    },
    /** The default address is marked with a star. */
    cities: () => [...book.values()].map(({ city, isDefaultUserAddress: star }) => city + (star ? '*' : '')),
    book: () => [...book.values()],
  };
}

const lost = new BadCommunicationError({ message: 'No response' });
const refusal = new BadRequestError({ message: 'Not now' });

const read = 'GET /user/addresses';
const add = 'POST /user/addresses';
const replace = 'POST /user/replaceAddress';

describe('replaceDefaultAddress', () => {
  const flagged = { isDefaultUserAddress: true };
  it.each<[string, Address[], AddressToSave, string[], string[], string[]]>([
    [
      'moves a saved address',
      [first, second, third],
      { ...second, city: 'Garner' },
      [replace, 'DELETE /user/addresses/2', add],
      ['Apex', 'Garner*', 'Raleigh'],
      ['2'],
    ],
    [
      'moves a saved address that is flagged already',
      [first, second],
      { ...second, ...flagged },
      [replace, 'DELETE /user/addresses/2', add],
      ['Cary*', 'Raleigh'],
      ['2'],
    ],
    ['keeps the former default for a new one', [first], draft, [replace, add], ['Durham*', 'Raleigh'], []],
    ['edits the default', [first, second], { ...first, city: 'Garner' }, [replace], ['Cary', 'Garner*'], []],
    [
      'edits the default when the flag is off',
      [first, second],
      { ...first, city: 'Garner', isDefaultUserAddress: false },
      [replace],
      ['Cary', 'Garner*'],
      [],
    ],
    [
      'edits the default under an id it had before',
      [first, second],
      { ...first, addressId: '0', city: 'Garner' },
      [replace],
      ['Cary', 'Garner*'],
      [],
    ],
    ['takes a flagged one without id for it', [first], { ...draft, ...flagged }, [replace], ['Durham*'], []],
    [
      'makes the first default',
      [second, third],
      second,
      [add, 'DELETE /user/addresses/2'],
      ['Apex', 'Cary*'],
      ['2'],
    ],
    ['starts an address book', [], draft, [add], ['Durham*'], []],
  ])('%s', async (_, saved, address, changes, cities, removedAddressIds) => {
    const { auth, service, book, ...after } = setUp(saved);
    const result = await lastValueFrom(service.replaceDefaultAddress(address));

    expect(auth.calls()).toEqual([read, ...changes, read]);
    expect(after.cities()).toEqual(cities);
    const newDefault = book().find(({ isDefaultUserAddress }) => isDefaultUserAddress);
    expect(result).toEqual({
      addresses: book(),
      selectedAddress: saved[0],
      newAddressId: newDefault?.addressId,
      isNew: changes.length > 0,
      removedAddressIds,
    });
  });

  it('saves a former default again that would not pass as a new address', async () => {
    const { zipCode, phone1, ...old } = { ...first, state: 'nc', country: 'US' };
    const { auth, service } = setUp([{ ...old, phone1: '919-555-0100', nickName: 'Home' }, second]);
    await lastValueFrom(service.replaceDefaultAddress(second));

    const { addressId, ...stored } = old;
    expect(auth.requests.find(({ url, method }) => `${method} ${url}` === add)?.data).toEqual({
      ...stored,
      isDefaultUserAddress: false,
    });
  });

  it('tries three times to save the former default again, which the server has deleted by then', async () => {
    jest.useFakeTimers();
    const { auth, service, cities } = setUp([first, second]);
    const save = auth.script[add] as (request: HttpConfig) => unknown;
    const respond = jest.fn(save).mockReturnValueOnce(lost).mockReturnValueOnce(lost);
    auth.script[add] = respond;
    const saving = lastValueFrom(service.replaceDefaultAddress(second));
    await jest.advanceTimersByTimeAsync(2000);
    await saving;
    expect(cities()).toEqual(['Cary*', 'Raleigh']);
  });

  it('saves the former default even if the list can no longer be read', async () => {
    jest.useFakeTimers();
    const { auth, service, cities } = setUp([first, second]);
    const [load, save] = [read, add].map((call) => auth.script[call] as (request: HttpConfig) => unknown);
    auth.script[read] = jest.fn(() => lost as unknown).mockImplementationOnce(load as () => unknown);
    auth.script[add] = jest.fn(save).mockReturnValueOnce(lost);
    const failure = lastValueFrom(service.replaceDefaultAddress(second)).catch((error) => error);
    await jest.advanceTimersByTimeAsync(2000);
    expect(await failure).toBe(lost);
    expect(cities()).toEqual(['Cary*', 'Raleigh']);
  });

  it('goes on where it stopped when it is subscribed to again, as when the network is back', async () => {
    jest.useFakeTimers();
    const { auth, service, cities } = setUp([first, second]);
    const save = auth.script[add];
    const offline = new NetworkUnreachableError();
    auth.script[add] = offline;
    const change$ = service.replaceDefaultAddress(second);
    const failure = lastValueFrom(change$).catch((error) => error);
    await jest.advanceTimersByTimeAsync(2000);
    expect(await failure).toBe(offline);

    auth.script[add] = save;
    await lastValueFrom(change$);
    expect(cities()).toEqual(['Cary*', 'Raleigh']);
  });

  const remove = 'DELETE /user/addresses/2';
  it.each([
    ['replacing the default', replace],
    ['the deletion', remove],
    ['saving the former default', add],
  ])('goes on where it stopped when the response to %s is lost', async (_, call) => {
    const { service, cities, loseResponse } = setUp([first, second, third]);
    loseResponse(call);
    const { addresses, newAddressId } = await lastValueFrom(service.replaceDefaultAddress(second));
    expect(cities()).toEqual(['Apex', 'Cary*', 'Raleigh']);
    expect(addresses.find(({ addressId }) => addressId === newAddressId)?.city).toBe('Cary');
  });

  it('saves the former default once when the connection is gone for a moment meanwhile', async () => {
    jest.useFakeTimers();
    const { service, cities, cutOff } = setUp([first, second]);
    cutOff(add, 1500);
    const saving = lastValueFrom(service.replaceDefaultAddress(second));
    await Promise.all([saving, jest.advanceTimersByTimeAsync(2000)]);
    expect(cities()).toEqual(['Cary*', 'Raleigh']);
  });

  it.each<[string, AddressToSave, string[]]>([
    ['a new address', draft, ['Cary', 'Raleigh', 'Durham*']],
    ['an edited address', { ...second, city: 'Garner' }, ['Raleigh', 'Garner*']],
  ])('saves %s once when a late step has failed and it is saved again', async (_, address, result) => {
    jest.useFakeTimers();
    const { service, cities, cutOff } = setUp([first, second]);
    cutOff(add, 60_000);
    const failure = lastValueFrom(service.replaceDefaultAddress(address)).catch((error) => error);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await failure).toBe(lost);

    await lastValueFrom(service.replaceDefaultAddress(address));
    expect(cities()).toEqual(result);
  });

  it('saves the former default even if the moved address may not be deleted', async () => {
    const { service, cities } = setUp([first, second], { [remove]: refusal });
    await expect(lastValueFrom(service.replaceDefaultAddress(second))).rejects.toBe(refusal);
    expect(cities()).toEqual(['Cary', 'Cary*', 'Raleigh']);
  });

  it("writes nothing into another user's address book", async () => {
    const failure = new CancelError('Cancelled due to restartOrCancelWhen');
    const { auth, service } = setUp([first, second], {
      'DELETE /user/addresses/2': failure,
    });
    await expect(lastValueFrom(service.replaceDefaultAddress(second))).rejects.toBe(failure);
    expect(auth.calls()).toEqual([read, replace, 'DELETE /user/addresses/2']);
  });

  it.each([
    [read, { addresses: [first, second] }, []],
    [replace, { addressId: '101' }, [replace]],
  ])('sends nothing more when its caller leaves during %s', async (call, response, changes) => {
    jest.useFakeTimers();
    const { auth, service } = setUp([first, second], { [call]: timer(100).pipe(map(() => response)) });
    const saving = service.replaceDefaultAddress(second).subscribe();
    await jest.advanceTimersByTimeAsync(50);
    saving.unsubscribe();
    await jest.advanceTimersByTimeAsync(100);
    expect(auth.calls().filter((sent) => sent !== read)).toEqual(changes);
  });

  it.each([
    ['its own', '9195550101', '9195550102', '9195550101', []],
    ["the former default's", undefined, '9195550102', '9195550102', []],
    ["the former default's for an empty one", '', '9195550102', '9195550102', []],
    ["the profile's", '', '', '9195550199', ['GET /user']],
  ])('gives the default %s phone', async (_, own, former, phone1, reads) => {
    const { auth, service } = setUp([{ ...first, phone1: former }]);
    await lastValueFrom(service.replaceDefaultAddress({ ...draft, phone1: own }));
    expect(auth.calls()).toEqual([read, ...reads, replace, add, read]);
    expect(auth.requests.find(({ url }) => url === '/user/replaceAddress')?.data).toMatchObject({
      address: { phone1, city: 'Durham' },
      addressIdToReplace: '1',
    });
  });

  it('does without a phone when there is none', async () => {
    const { service, book } = setUp([], { 'GET /user': {} });
    await lastValueFrom(service.replaceDefaultAddress({ ...draft, phone1: undefined }));
    expect(book()).toEqual([expect.not.objectContaining({ phone1: expect.anything() })]);
  });
});

describe('saveAddressIfNeeded', () => {
  const twin: Address = { ...second, addressId: '4' };
  it.each<[string, AddressToSave, string[], string, string[]]>([
    ['knows an address by its content', { ...draft, city: 'Cary', country: 'US' }, [], '2', []],
    ['knows an address by its id', { ...third, addressType: 'Shipping' }, [], '3', []],
    ['tells absent from empty', { ...draft, city: 'Cary', addressLine2: '' }, [add], '101', []],
    ['replaces what was edited', { ...third, city: 'Garner' }, [replace], '101', ['3']],
    ['replaces the later one of two equal addresses', twin, [replace], '101', ['4']],
    ['adds an address whose id is gone', { ...third, addressId: '0', city: 'Garner' }, [add], '101', []],
  ])('%s', async (_, address, changes, newAddressId, removedAddressIds) => {
    const { auth, service, book } = setUp([first, second, third, twin]);
    const result = await lastValueFrom(service.saveAddressIfNeeded(address));
    expect(auth.calls()).toEqual([read, ...changes, ...(changes.length > 0 ? [read] : [])]);
    expect(result).toEqual({
      addresses: book(),
      selectedAddress: first,
      newAddressId,
      isNew: changes.length > 0,
      removedAddressIds,
    });
  });

  it.each<[string, AddressToSave, string[]]>([
    [replace, { ...third, city: 'Garner' }, ['3']],
    [add, draft, []],
  ])(
    'finds the saved address in the list when the response to %s is lost',
    async (call, address, removed) => {
      const { service, book, loseResponse } = setUp([first, third]);
      loseResponse(call);
      const result = await lastValueFrom(service.saveAddressIfNeeded(address));
      expect(result).toMatchObject({ newAddressId: '101', isNew: true, removedAddressIds: removed });
      expect(result.addresses).toEqual(book());
    },
  );

  it('fails when the list lacks the address after a lost response', async () => {
    const { service } = setUp([first, third], { [replace]: lost });
    const saving = service.saveAddressIfNeeded({ ...third, city: 'Garner' });
    await expect(lastValueFrom(saving)).rejects.toBe(lost);
  });

  it('refuses to replace the default address', async () => {
    const { auth, service } = setUp([first]);
    await expect(lastValueFrom(service.saveAddressIfNeeded({ ...first, city: 'Cary' }))).rejects.toThrow(
      'Default address can not be deleted!',
    );
    expect(auth.calls()).toEqual([read]);
  });
});

it.each(['saveAddressIfNeeded', 'replaceDefaultAddress'] as const)(
  "%s changes nothing for an invalid address, and reports each field's error",
  async (operation) => {
    const { auth, service } = setUp([first]);
    const saving = service[operation]({ ...draft, state: 'ny', phone1: '555', zipCode: undefined });
    const fault = (source: string, message: string) => ({ [source]: { message, location: 'body', source } });
    await expect(lastValueFrom(saving)).rejects.toMatchObject({
      name: 'ValidationError',
      data: {
        errors: {
          ...fault('state', 'State must be a two-letter code'),
          ...fault('phone1', 'Phone number is not valid'),
          ...fault('zipCode', expect.any(String)),
        },
      },
    });
    expect(auth.calls()).toEqual([read]);
  },
);
