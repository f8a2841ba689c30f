import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Subject } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { ShopState } from './ShopState';

it('says that the shop is open, also when it answers only the second time', () => {
  const answers = [new Subject<{ status: number }>(), new Subject<{ status: number }>()] as const;
  jest
    .spyOn(APIClient.serverStatus, 'getServerStatus')
    .mockReturnValueOnce(answers[0])
    .mockReturnValueOnce(answers[1]);
  render(<ShopState />);
  expect(screen.getByLabelText('Loading')).toBeVisible();

  act(() => answers[0].error(new Error('no answer')));
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByLabelText('Loading')).toBeVisible();

  act(() => answers[1].next({ status: 200 }));
  expect(screen.getByText('The shop is open.')).toBeVisible();
});
