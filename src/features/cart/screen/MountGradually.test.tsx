import { render } from '@testing-library/react-native';
import { Profiler, useEffect } from 'react';
import { MountGradually } from './MountGradually';

const mounted: number[] = [];
function Row({ id }: { id: number }) {
  useEffect(() => void mounted.push(id), [id]);
  return null;
}

test('mounts a long list over several commits, and no row twice when one is inserted', () => {
  const mountedBeforeCommit: number[] = [];
  const list = (rowIds: number[]) => (
    <Profiler id="list" onRender={() => mountedBeforeCommit.push(mounted.length)}>
      <MountGradually rows={rowIds.map((id) => <Row key={id} id={id} />)} />
    </Profiler>
  );
  const ids = Array.from({ length: 24 }, (_, index) => index + 1);
  const { rerender } = render(list(ids));
  expect(mounted).toEqual(ids);
  expect(mountedBeforeCommit[1]).toBeLessThan(12);

  rerender(list([0, ...ids]));
  expect(mounted).toEqual([...ids, 0]);
});
