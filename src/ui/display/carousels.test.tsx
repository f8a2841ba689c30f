import { render } from '@test/render';
import { fireEvent, renderHook, screen } from '@testing-library/react-native';
import { type ComponentProps, createRef } from 'react';
import { Dimensions, ScrollView } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { PagedCarousel, type PagedCarouselHandle } from './PagedCarousel';
import { type CarouselCardSize, useCarouselSlideSize } from './useCarouselSlideSize';

const data = ['A', 'B', 'C', 'D', 'E', 'F'];
const renderItem = ({ item }: { item: string }) => <ScaledText>{item}</ScaledText>;

describe('PagedCarousel', () => {
  type Props = Partial<ComponentProps<typeof PagedCarousel<string>>>;

  function renderPages(initialProps: Props = {}) {
    const scrollTo = jest.mocked(ScrollView.prototype.scrollTo).mockClear();
    const onIndexChange = jest.fn();
    const ref = createRef<PagedCarouselHandle>();
    const pages = (props: Props) => (
      <PagedCarousel
        testID="pages"
        pageWidth={100}
        getIndicatorLabel={(item) => `Select ${item}`}
        {...{ ref, data, renderItem, onIndexChange, ...props }}
      />
    );
    render(pages(initialProps));
    return { ref, scrollTo, onIndexChange, update: (props: Props) => screen.rerender(pages(props)) };
  }
  const scroll = (...offsets: number[]) => {
    for (const x of offsets)
      fireEvent.scroll(screen.getByTestId('pages'), { nativeEvent: { contentOffset: { x, y: 0 } } });
  };
  const selected = () => screen.getByRole('button', { selected: true });

  it('starts at the initial page once there are pages, and mounts only those nearby', () => {
    const { update, onIndexChange } = renderPages({ data: [], initialIndex: 4 });
    update({ initialIndex: 4 });
    expect(screen.getByTestId('pages').props.contentOffset.x).toBe(400);
    expect(selected()).toHaveAccessibleName('Select E');
    expect(data.filter((item) => screen.queryByText(item))).toEqual(['C', 'D', 'E', 'F']);
    expect(onIndexChange).not.toHaveBeenCalled();
  });

  it('reports each change of page once, and no bounce past an end', () => {
    const { onIndexChange } = renderPages();
    scroll(-70, 20, 60, 90, 100, 500, 570);
    expect(onIndexChange.mock.calls).toEqual([[1], [5]]);
    expect(selected()).toHaveAccessibleName('Select F');
  });

  it('glides to a neighbour and jumps to other pages, leaving the report to the scroll', () => {
    const { ref, scrollTo, onIndexChange } = renderPages();
    fireEvent.press(screen.getByLabelText('Select B'));
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 100, animated: true });
    ref.current?.scrollToIndex(99);
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 500, animated: false });
    expect(onIndexChange).not.toHaveBeenCalled();
  });

  it('keeps its page when the width changes', () => {
    const { update, scrollTo, onIndexChange } = renderPages({ initialIndex: 3 });
    update({ pageWidth: 200 });
    scroll(300);
    fireEvent(screen.getByTestId('pages'), 'contentSizeChange', 1200, 100);
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 600, animated: false });
    scroll(600, 800);
    expect(onIndexChange.mock.calls).toEqual([[4]]);
  });

  it('marks the last page when the current one is removed', () => {
    renderPages({ initialIndex: 5 }).update({ data: ['A', 'B'] });
    expect(selected()).toHaveAccessibleName('Select B');
  });
});

it.each([
  [375, 'small', 263],
  [375, 'medium', 300],
  [414, 'large', 373],
  [768, 'large', 471],
  [375, 'huge', 338],
])('in a window %i wide a %s card is %i wide', (width, size, expected) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 1000, scale: 2, fontScale: 1 });
  const { result } = renderHook(() => useCarouselSlideSize(size as CarouselCardSize));
  expect(Math.round(result.current.width)).toBe(expected);
});
