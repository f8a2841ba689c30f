import { resolveUrl } from '@/core/texts/urlUtils';
import type { ProjectAdviceSlide } from './flagContent';

const imageFolder = resolveUrl('/wcsstore/LOMIX/Attachment/staticbusinesscontent/image/2022/11/');

const slides: [label: string, action: string, imageFile: string][] = [
  ['Dynomax', '/brands/dynomax', '1-dynomax-4x.png'],
  ['Afe-Power', '/brands/afe-power', '2-afe-power-4x.png'],
  [
    'JBA',
    '/web/SearchResults?storeId=10151&catalogId=10051&langId=-1&searchTerm=jba%20performance',
    '3-jba-4x.png',
  ],
  ['Rancho', '/brands/rancho', '5-rancho-4x.png'],
  ['Design-Engineering', '/brands/design-engineering', '6-dei-4x.png'],
  ['Proform', '/brands/proform', '7-proform-4x.png'],
  ['Flowmaster', '/brands/flowmaster-inc', '8-flowmaster-4x.png'],
  ['MSD Ignition', '/brands/msd-ignition', '9-msd-4x.png'],
  ['BM', '/brands/b-m', '10-bm-4x.png'],
  ['Powerstop', '/brands/power-stop', '11-power-stop-4x.png'],
  ['KN', '/brands/k-n', '12-kn-4x.png'],
  ['Edelbrock', '/brands/edelbrock', '13-edelbrock-4x.png'],
  ['Pertronix', '/brands/pertronix', '14-pertronix-4x.png'],
  ['Stoptech', '/brands/stoptech', '15-stop-tech-4x.png'],
  ['Thrush', '/brands/thrush', '16-thrush-4x.png'],
  ['Magnaflow', '/brands/magnaflow', '17-magnaflow-4x.png'],
  ['Hypertech', '/brands/hypertech', '18-hypertech-4x.png'],
  ['Holley', '/brands/holley', '19-holley-4x.png'],
];

/** The brand logos that show when the flag service has no value. */
export const defaultSlidesArray = slides.map(
  ([label, action, imageFile]): ProjectAdviceSlide => ({ label, action, image: imageFolder + imageFile }),
);
