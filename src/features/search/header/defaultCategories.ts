import { SHOP_ALL_CATEGORY_URL } from '@/core/actions/plainPages';
import { resolveUrl } from '@/core/texts/urlUtils';
import type { CategorySuggestions } from '../suggestions/useMostUsedCategorySuggestions';

const imageFolder = resolveUrl('/wcsstore/LOMIX/Attachment/staticbusinesscontent/image/2022/11/');

const category = (name: string, url: string, imageFile: string) => ({
  name,
  url,
  image: imageFolder + imageFile,
});

/** The pills of the home screen when the configured ones cannot be read. */
export const defaultCategories: CategorySuggestions = {
  mostUsedCategorySuggestions: [
    category('Shop All', SHOP_ALL_CATEGORY_URL, 'shop_all.png'),
    category('Batteries', '/c3/car-batteries/15597?rrec=true', 'batteries.png'),
    category('Brake Pads & Shoes', '/c3/brake-pads-shoes/15694?rrec=true', 'brake_pads.png'),
    category('Alternators', '/c3/charging-components/15587?rrec=true', 'alternators.png'),
    category('Spark Plugs', '/c3/spark-plugs/16071?rrec=true', 'spark_plugs.png'),
    category('Rotors & Drums', '/c2/brake-drums-rotors/16462?rrec=true', 'brake_rotorsbrake_rotors.png'),
    category('Radiators', '/c3/radiators/15952?rrec=true', 'radiators.png'),
    category('Air Filters', '/c3/air-filters/15240?rrec=true', 'air_filters.png'),
    category('Brake Calipers', '/c3/brake-calipers/15684?rrec=true', 'brake_calipers.png'),
    category('Headlights', '/c3/headlight-bulbs-and-assemblies/15644?rrec=true', 'headlights.png'),
    category('Shocks & Struts', '/c3/struts-shock-absorbers/15732?rrec=true', 'shocks.png'),
    category('Wipers', '/c3/windshield-wiper-blades/15566?rrec=true', 'wiper.png'),
    category('Oil Filters', '/c3/oil-filters/15341?rrec=true', 'oil_filter.png'),
    category('Hub Assemblies', '/c3/wheel-bearings/16414?rrec=true', 'hub.png'),
    category('Starters', '/c3/starters/15663?rrec=true', 'starters.png'),
    category('Gaskets', '/c3/engine-gaskets/16137?rrec=true', 'engine_gaskets.png'),
    category('Sensors', '/c3/sensors/15656?rrec=true', 'sensors.png'),
    category('Ignition Coils', '/c3/ignition-coil-components/16064?rrec=true', 'ingition_coils.png'),
    category('Control Arms', '/c3/control-arms-and-components/15770?rrec=true', 'control_arms.png'),
    category('Antifreeze & Coolant', '/c3/coolant-antifreeze/15924?rrec=true', 'antifreeze.png'),
    category('Motor Oil', '/c4/engine-oil/13203?rrec=true', 'motor_oil.png'),
  ],
};
