import { everything, serviceList, talentList, talents } from './categories';
import { lookTitles } from './looks';
import { dataFiles, icons, pictures, storeIcons, systemIcons, tabIcons } from './media';

const slides = { zoom: false };
const turningSlides = { ...slides, autoplay: { delay: 3000, stopOnLastSlide: false } };

/** What the app shows by a fixed code or name. Pages keep it as `ass` and read its fields. */
export const AppAssets = {
  category_list: [
    { ...everything, title2: 'All', image4: 'assets/icon/etc/newicon_plus_white.svg', image5: 'assets/imgs/all.jpg' },
    ...talentList.map((talent, idx) => ({
      ...talent,
      title2: talents[idx].english,
      image4: `assets/icon/etc/newicon_${talents[idx].stage}_wh.svg`,
      image5: `assets/imgs/${talents[idx].stage}.jpg`,
    })),
  ],
  host_category_list: [everything, ...serviceList],
  visual_list: lookTitles.map((title, idx) => ({ idx, title })),
  cash_shop_type_list: [
    { idx: 0, title: '전체', title2: 'All' },
    { idx: 1, title: '온라인상품', title2: 'Online' },
    { idx: 2, title: '배송상품', title2: 'Delivery' },
    { idx: 3, title: '예약상품', title2: 'Reserved' },
  ],
  cash_shop_category_list: [
    { idx: 0, title: '전체', title2: 'All' },
    { idx: 1, title: '레슨', title2: 'Lesson' },
    { idx: 2, title: '뷰티', title2: 'Beauty' },
    { idx: 3, title: '제작', title2: 'Production' },
    { idx: 4, title: '기타', title2: 'Etc.' },
  ],

  /** Lists ask for no further page once they hold more rows than this. */
  MAX_TAB_CNT: 195,
  MAX_MORE_CNT: 300,
  MAX_TOUR_CNT: 300,
  /** A page with fewer comments than this is the last one. */
  RELOAD_CNT: 15,

  /** How near a picture comes to the visible area before it loads; `offset2` for talks and notifications. */
  offset: 400,
  offset2: 1400,
  threshold: '400px',

  slideOption: slides,
  slideOption2: turningSlides,
  slideOption4: { ...slides, cssMode: true },
  slideOption5: { ...turningSlides, cssMode: true },

  ytVars: { fs: 0, enablejsapi: 1, origin: 'https://www.youtube.com', playsinline: 1, modestbranding: 1 },

  ...pictures,
  ...tabIcons,
  ...storeIcons,
  ...icons,
  ...systemIcons,
  ...dataFiles,
} as const;
