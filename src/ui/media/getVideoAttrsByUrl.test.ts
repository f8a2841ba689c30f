import { getVideoAttrsByUrl } from './getVideoAttrsByUrl';

test.each([
  'https://youtu.be/abc?t=3',
  '//www.youtube.com/embed/abc',
  'https://m.youtube.com/watch?v=abc?x=1',
  'https://youtube.com/watch?v=abc&v=def',
])('%s is the YouTube video abc', (url) => {
  expect(getVideoAttrsByUrl(url)).toEqual({ source: 'youtube', data: 'abc' });
});

test.each(['/videos/a.mp4', '//cdn.example/a.mp4', 'https://cdn.example/watch?v=abc'])(
  '%s is a file, at the address as it came',
  (url) => expect(getVideoAttrsByUrl(url)).toEqual({ source: 'url', data: url }),
);

test.each([
  'https://youtu.be',
  'https://www.youtube.com/embed/',
  'https://www.youtube.com/watch?v=',
  'https://www.youtube.com/channel/abc',
])('%s names no video', (url) => expect(getVideoAttrsByUrl(url)).toBeUndefined());
