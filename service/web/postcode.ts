import type { Responder } from '../base/server';
import { page } from '../hosted/mail-pages';

/** Made-up places: a postcode, and the address by its road and by its lot. */
const places = [
  ['04001', '서울 마포구 노을빛길 12', '서울 마포구 노을동 31-4'],
  ['03085', '서울 종로구 동숭별길 7', '서울 종로구 별숲동 102'],
  ['06543', '서울 서초구 숨결로 48', '서울 서초구 숨결동 9-12'],
  ['34100', '대전 유성구 은하로 55', '대전 유성구 은하동 640'],
  ['48201', '부산 수영구 물마루길 3', '부산 수영구 물마루동 77-1'],
] as const;

const row = ([zonecode, road, lot]: (typeof places)[number]) => {
  const choice = (address: string, type: 'R' | 'J') => {
    const query = { zonecode, roadAddress: road, jibunAddress: lot, userSelectedType: type };
    const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
    return `<button value="postcode://search?${pairs.join('&amp;')}">${address}</button>`;
  };
  return `<li><b>${zonecode}</b>${choice(road, 'R')}${choice(lot, 'J')}</li>`;
};

/** Stands in for the postcode service's search. It leads to "postcode://…", or tells that to the app that has opened it. */
export const postcodes: Responder = ({ path }) =>
  path === '/service/postcode'
    ? page('주소 검색', `
  <style>
    h1 { display: none }
    body { place-content: start stretch; max-width: none; padding: 12px 16px }
    ul { display: grid; gap: 16px; margin: 0; padding: 0; list-style: none }
    li { display: grid; gap: 4px }
    button { text-align: start; background: #8882; color: inherit }
  </style>
  <input type="search" placeholder="도로명, 동, 건물" aria-label="도로명, 동, 건물">
  <ul>${places.map(row).join('')}</ul>
  <script>
    const rows = [...document.querySelectorAll('li')];
    document.querySelector('input').oninput = ({ target }) => rows.forEach((row) => (row.hidden = !row.textContent.includes(target.value.trim())));
    const app = opener ?? (parent === window ? undefined : parent);
    document.querySelector('ul').onclick = ({ target: { value } }) =>
      value && (app ? app.postMessage(value, location.origin) : (location.href = value));
  </script>`, 'ko')
    : undefined;
