import { glyph } from './glyphs.js';
import { palette } from './palette.js';
import { save } from './save.js';

/*
 * Every icon: file, glyph, colour and, for marks that stand on pictures, the colour of the disc behind it.
 * A name that says its colour (`_white`, `_blue`, ...) needs none here.
 */
const icons = {
  '': {
    'calendar-outline': 'calendar-outline',
    'ios-add-circle-outline': 'add-circle-outline',
    'md-information-circle': 'information-circle',
    'md-close': 'close',
    'ios-arrow-forward': 'chevron-forward',
    'md-arrow-forward': 'arrow-forward',
    'md-close-circle': 'close-circle',
    'ios-arrow-back': 'chevron-back',
    'md-arrow-back': 'arrow-back',
    'ios-close-circle': 'close-circle',
    'md-refresh-circle': 'refresh-circle',
    'logo-facebook': 'f white #1877f2',
    'md-trash': 'trash',
    'md-copy': 'copy',
    'ios-at': 'at',
    'logo-youtube': 'play-circle love',
    'eye-outline': 'eye-outline',
    'eye-off-outline': 'eye-off-outline',
    mail: 'mail',
    sound_on: 'volume-high white stage',
    sound_off: 'volume-mute white stage',
  },
  tab: {
    appicon_home: 'home-outline',
    appicon_home_hover: 'home',
    newicon_commu: 'chatbubbles-outline',
    newicon_commu_hover: 'chatbubbles',
    appicon_chall: 'trophy-outline',
    appicon_chall_hover: 'trophy',
    appicon_profile: 'person-outline',
    appicon_profile_hover: 'person',
    appicon_shop: 'gift-outline',
    appicon_shop_hover: 'gift',
  },
  new: {
    appicon_cash_shop_gray: 'storefront-outline ink',
    appicon_cash_shop: 'storefront accent',
    appicon_rating_gold: 'star',
    appicon_rating_gray: 'star soft',
    appicon_filter_gray: 'options-outline',
    appicon_shop_menu: 'menu-outline',
    appicon_bl2_check: 'checkmark-circle accent',
  },
  etc: {
    appicon_bell: 'notifications-outline',
    newicon_bell_white: 'notifications-outline',
    appicon_search: 'search-outline',
    newicon_search_white: 'search-outline',
    icon_x_gray: 'close',
    appicon_homepage: 'globe-outline',
    appicon_address: 'location-outline',
    appicon_share: 'share-social-outline',
    newicon_share_white: 'share-social-outline',
    newicon_share: 'share-social-outline',
    appicon_scrap: 'bookmark-outline',
    appicon_scrap_hover: 'bookmark',
    appicon_like_hover: 'heart love',
    appicon_like: 'heart-outline',
    appicon_like_wh2: 'heart-outline white',
    appicon_reply_white: 'chatbubble-ellipses-outline',
    appicon_airplane_hover: 'paper-plane',
    appicon_lock_hover: 'lock-closed',
    appicon_outline_unlock: 'lock-open-outline',
    appicon_crown: 'crown gold',
    appicon_crown_white: 'crown',
    appicon_Modifi: 'pencil',
    appicon_plus: 'add',
    newicon_plus_white: 'add',
    appicon_plus_blue: 'add-circle',
    newicon_plus_blue: 'add',
    icon_return_gray: 'return-down-forward',
    appicon_menu_white: 'menu-outline',
    appicon_more: 'ellipsis-vertical',
    appicon_more_white: 'ellipsis-vertical',
    appicon_list_up: 'chevron-down',
    appicon_list_up_white: 'chevron-down',
    icon_up: 'chevron-up',
    appicon_list_down_white: 'chevron-up',
    appicon_filter: 'options-outline',
    appicon_play: 'play white stage',
    appicon_chall_like_hover: 'star gold',
    appicon_chall_like: 'star-outline',
    appicon_star_wh2: 'star-outline white',
    appicon_star_hover2: 'star gold',
    appicon_chall_1: 'first gold',
    appicon_chall_2: 'second #c9cedb',
    appicon_chall_3: 'third #e2a06f',
    appicon_more_highlight: 'copy white stage',
    appicon_forward: 'chevron-forward',
    appicon_forward_blue: 'chevron-forward',
    icon_remove: 'close-circle gray',
    appicon_x: 'close white stage',
    face: 'face gray',
    side: 'side gray',
    body: 'body-outline gray',
    profile_dummy: 'person #b9b2cc #e6e3ef',
    appicon_alert: 'alert-circle-outline',
    appicon_alert_red: 'alert-circle',
    newicon_bell_plus: 'ellipse love',
    appicon_gallery: 'image-outline',
    appicon_gallery_white: 'image-outline',
    appicon_gallery_wh: 'image-outline',
    appicon_gallery_profile: 'camera white accent',
    appicon_video: 'videocam-outline',
    appicon_video_wh: 'videocam-outline',
    appicon_not_written: 'checkmark-circle-outline gray',
    appicon_approved: 'checkmark-circle accent',
    appicon_check_white: 'checkmark',
    appicon_again: 'refresh',
    appicon_chall_ranking: 'podium-outline',
    appicon_N_outline_star_black: 'coin-outline',
    appicon_N_outline_audition: 'mic-outline',
    appicon_N_outline_SP_gray: 'coin-outline',
    appicon_starpoint: 'coin gold',
    newicon_sp_white: 'coin-outline',
    appicon_sp_guide: 'coin-help gold',
    newicon_talk: 'chatbubble-ellipses-outline',
    newicon_talk_wh: 'chatbubble-ellipses-outline',
    host_type: 'sparkles white accent',
    biz_type: 'business white accent',
    appicon_shop_buy_list: 'receipt-outline',
    newicon_system: 'settings-outline',
    newicon_spbox: 'mail-open-outline',
    newicon_spbox_wh: 'mail-open-outline',
    newicon_translate_blue: 'language',
    newicon_translate_gray: 'language',
    appicon_my2: 'person-outline',
    appicon_search2: 'search-outline',
    appicon_my3: 'people-outline',
    appicon_video2: 'videocam-outline',
    appicon_photo2: 'image-outline',
    appicon_date2: 'calendar-outline',
    appicon_date_blue: 'calendar-outline',
    appicon_mission: 'flag-outline',
    appicon_mission_pink: 'flag',
    appicon_tour: 'flame-outline',
    appicon_tour_wh: 'flame',
    appicon_top_rank: 'crown gold',
    appicon_up_red: 'caret-up',
    appicon_down_blue: 'caret-down',
    appicon_upload_blue: 'cloud-done',
    appicon_upload_gray: 'cloud-offline',
    appicon_tour_rank_wh: 'podium-outline',
    appicon_tour_rank_guide: 'help-circle-outline',
    appicon_more_users: 'ellipsis-horizontal ink soft',
    mission_1: 'lock-closed white #b9b2cc',
    mission_2: 'gift white gold',
    mission_3: 'checkmark white accent',
    appicon_toggle_topdown: 'chevron-expand',
    appicon_now: 'radio love',
    appicon_now2: 'ellipse love',
    appicon_off: 'moon-outline gray',
    appicon_magazine: 'newspaper-outline',
    appicon_rating: 'star gold',
    appicon_fixed: 'pushpin white accent',
    appicon_vote: 'crown gold',
    appicon_vote_wh: 'crown',
    appicon_storypost: 'create-outline',
    appicon_mystar: 'star white gold',
    appicon_addfan: 'person-add white stage',
    appicon_new_like: 'heart-outline',
    appicon_new_reply: 'chatbubble-outline',
    appicon_gift_wh: 'gift-outline',
    appicon_story_cat: 'menu-outline',
    appicon_new_search: 'search-outline',
    appicon_new_add: 'add-circle-outline',
    newicon_singer_wh: 'mic-outline',
    newicon_actor_wh: 'film-outline',
    newicon_model_wh: 'walk',
    newicon_creator_wh: 'videocam-outline',
    newicon_dancer_wh: 'dancer',
  },
};

const categories = {
  singer: 'mic',
  actor: 'film',
  model: 'walk',
  creator: 'videocam',
  dancer: 'dancer',
  theater: 'masks',
  musical: 'musical-notes',
  voiceactor: 'megaphone',
};

const drawnAsPicture = new Set(['appicon_sp_guide', 'appicon_vote_wh']);
const coloursInNames = [
  [/_wh(ite)?$/, 'white'],
  [/_gray$/, 'gray'],
  [/_(blue|hover)$/, 'accent'],
  [/_(red|pink)$/, 'love'],
  [/_gold$/, 'gold'],
];
const colourOf = (file) => coloursInNames.find(([ending]) => ending.test(file))?.[1] ?? 'ink';
const hex = (colour) => palette[colour] ?? colour;

/** An icon of 24 px on the glyphs' grid; on a disc the glyph takes the inner half. */
export const icon = (name, colour, disc) => {
  const drawing = disc
    ? `<circle cx="256" cy="256" r="240" fill="${hex(disc)}"${disc === 'stage' ? ' opacity=".6"' : ''}/><g transform="translate(118 118) scale(.54)">${glyph(name)}</g>`
    : glyph(name);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 512 512" color="${hex(colour)}" fill="${hex(colour)}">${drawing.replaceAll('currentColor', hex(colour))}</svg>`;
};

export const drawIcons = async () => {
  for (const [folder, files] of Object.entries(icons)) {
    for (const [file, drawn] of Object.entries(files)) {
      const [name, colour = colourOf(file), disc] = drawn.split(' ');
      const target = `icon/${folder ? `${folder}/` : ''}${file}`;
      if (drawnAsPicture.has(file)) await save.png(`${target}.png`, icon(name, colour, disc), 96);
      else save.svg(`${target}.svg`, icon(name, colour, disc));
    }
  }
  for (const [word, name] of Object.entries(categories)) {
    const file = `icon/category/appicon_cat_${word}`;
    save.svg(`${file}.svg`, icon(name, 'ink'));
    save.svg(`${file}_biz.svg`, icon(name, 'white', 'ink'));
    save.svg(`${file}_artist.svg`, icon(name, 'white', 'accent'));
  }
};
