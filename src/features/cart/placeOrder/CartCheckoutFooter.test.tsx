import { render } from '@test/render';
import { act, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { CartCheckoutFooter } from './CartCheckoutFooter';

test('a changed total is read out once the cart has been loaded again', () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const footer = (total: number | undefined, loading: boolean) => (
    <CartCheckoutFooter
      {...({ orderItems: [] } as unknown as ComponentProps<typeof CartCheckoutFooter>)}
      order={{ total }}
      loading={loading}
    />
  );
  render(footer(undefined, true));
  for (const [total, loading] of [
    [10, false],
    [10, true],
    [10, false],
    [10, true],
    [24.5, true],
  ] as const) {
    screen.rerender(footer(total, loading));
  }
  expect(announce).not.toHaveBeenCalled();
  screen.rerender(footer(24.5, false));
  expect(announce.mock.calls).toEqual([['Order Total $24.50']]);

  // New prices also reload a cart that another screen covers.
  act(() => NavigationService.navigate(Routes.StoreLocator({})));
  screen.rerender(footer(30, false));
  expect(announce).toHaveBeenCalledTimes(1);
});
