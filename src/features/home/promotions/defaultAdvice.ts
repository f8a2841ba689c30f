import { resolveUrl } from '@/core/texts/urlUtils';
import type { ProjectAdviceSlide } from './flagContent';

const imageFolder = resolveUrl('/wcsstore/LOMIX/Attachment/staticbusinesscontent/image/');

const slides: [label: string, action: string, imageFile: string][] = [
  ['Truck Accessories', '/o/truck-accessories?mobile=true', 'landing/truck/truck-hero.jpg'],
  ['Batteries', '/o/kelmont-batteries?mobile=true', 'app/1-kelmont-batteries-2x.png'],
  ['Car and Truck Brakes', '/o/car-and-truck-brakes?mobile=true', 'app/2-brakes-and-rotors-2x.png'],
  ['Baterias Kelmont', '/o/baterias-kelmont?mobile=true', 'app/3-baterias-kelmont-2x.png'],
  ['Wash Wax', '/o/wash-wax?mobile=true', 'app/4-wash-wax-2x.png'],
  ['Wiper Blades', '/o/wiper-blades?mobile=true', 'app/5-wiper-blades-2x.png'],
  ['Loaner Tools', '/o/loaner-tools?mobile=true', 'app/6-loaner-tools-2x.png'],
  ['Headlights', '/o/headlights?mobile=true', 'app/7-headlights-2x.png'],
  ['Car Air Conditioning Repair', '/o/car-air-conditioning-repair?mobile=true', 'app/8-ac-repair-2x.png'],
  ['Kelmont Tools', '/o/kelmont-tools?mobile=true', 'app/9-kelmont-tools-2x.png'],
  ['Herramientas Kelmont', '/o/herramientas-kelmont?mobile=true', 'app/19-herramientas-kelmont-2x.png'],
  ['Motorcycle', '/o/motorcycle?mobile=true', 'app/10-motorcycle-2x.png'],
  [
    'Trailer Hitch Buyers Guide',
    '/o/trailer-hitch-buyers-guide?mobile=true',
    'app/11-towing-solutions-2x.png',
  ],
  [
    'Car Air Conditioning Recharge',
    '/o/car-air-conditioning-recharge?mobile=true',
    'app/12-ac-recharge-2x.png',
  ],
  [
    'Spark Plug Replacement',
    '/o/spark-plug-replacement-and-tune-up?mobile=true',
    'app/13-spark-plugs-2x.png',
  ],
  [
    'Disaster Preparedness Kit',
    '/o/disaster-preparedness-kit?mobile=true',
    'app/14-disaster-preparedness-2x.png',
  ],
  ['Shocks and Struts', '/o/shocks-struts?mobile=true', 'app/15-shocks-struts-2x.png'],
  ['EV Maintenance', '/o/electric-vehicle?mobile=true', 'app/17-ev-maintenance-2x.png'],
  ['Maintenimiento de un VE', '/o/vehiculos-electricos?mobile=true', 'app/18-maintenimiento-de-un-ve-2x.png'],
  ['How-To Articles', '/r/search', 'app/2023_02_Articles_148x83.png'],
  ['Find a Technician', '/o/find-my-mechanic', '2022/06/find-mechanic-logo-gearlink.jpg'],
];

/** The advice tiles that show when the flag service has no value. */
export const defaultSlidesArray = slides.map(
  ([label, action, imageFile]): ProjectAdviceSlide => ({ label, action, image: imageFolder + imageFile }),
);
