import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { palette } from './palette.js';
import { picture, place, save } from './save.js';
import { sparkle } from './stage.js';

/* The letters of the name, drawn with one pen; the star is the dot of the i. */
const letters = [
  'M12 62h72L12 150h76',
  'M112 110h86a43 45 0 1 0-14 32',
  'M230 14v136',
  'M258 62l38 88 38-88',
  'M356 106a44 44 0 1 0 88 0 44 44 0 1 0-88 0',
  'M478 150V62M478 104q2-42 44-42',
  'M552 66v84',
  'M580 106a42 44 0 1 0 84 0 42 44 0 1 0-84 0M666 62v88',
];
const name = (colour, star) =>
  `<path d="${letters.join('')}" fill="none" stroke="${colour}" stroke-width="21" stroke-linecap="round" stroke-linejoin="round"/>${sparkle(552, 24, 25, star)}`;

const logo = (colour, star) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="174" height="41" viewBox="-4 -4 686 168">${name(colour, star)}</svg>`;

const initial = (colour, star) =>
  `<path d="M314 356h384L314 778h400" fill="none" stroke="${colour}" stroke-width="112" stroke-linecap="round" stroke-linejoin="round"/>
  ${sparkle(792, 226, 128, star)}`;

/** Android shows the shape of it beside push messages. */
const pushIcon = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="170 66 800 800">${initial('#fff', '#fff')}</svg>`;

/** The mark: the name's first letter on its stage. `inset` leaves room for round and cut icons. */
const mark = (
  size,
  { inset = 0, round = 0 } = {},
) => `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 1024 1024">
  <defs><linearGradient id="g" x1=".1" x2=".8" y2="1"><stop stop-color="#7c5cff"/><stop offset=".55" stop-color="#4a2be0"/><stop offset="1" stop-color="#24106e"/></linearGradient>
  <linearGradient id="b" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".5"/><stop offset="1" stop-color="#ff8fc0" stop-opacity="0"/></linearGradient>
  <radialGradient id="f"><stop stop-color="#ff9ccb" stop-opacity=".9"/><stop offset="1" stop-color="#ff5fa2" stop-opacity="0"/></radialGradient></defs>
  <rect width="1024" height="1024" rx="${round}" fill="url(#g)"/>
  <g transform="translate(512 512) scale(${1 - inset}) translate(-512 -512)">
  <path d="M410-160h204l210 1000H200Z" fill="url(#b)" opacity=".55"/><ellipse cx="512" cy="812" rx="370" ry="86" fill="url(#f)"/>
  ${initial('#fff', palette.gold)}</g></svg>`;

const splash = (
  size,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 2732 2732">
  <defs><radialGradient id="s" cy=".52"><stop stop-color="#4b2fa8"/><stop offset=".6" stop-color="#1d1336"/><stop offset="1" stop-color="${palette.stage}"/></radialGradient></defs>
  <rect width="2732" height="2732" fill="url(#s)"/><g transform="translate(1030 1296)">${name('#fff', palette.gold)}</g></svg>`;

const letterIcon = (
  letter,
  back,
  ink,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96"><circle cx="48" cy="48" r="48" fill="${back}"/>
  <text x="48" y="67" font-family="Noto Sans CJK KR" font-weight="700" font-size="52" text-anchor="middle" fill="${ink}">${letter}</text></svg>`;

const kakaoButton = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="96"><rect width="600" height="96" rx="16" fill="#fee500"/>
  <text x="300" y="62" font-family="Noto Sans CJK KR" font-weight="700" font-size="38" text-anchor="middle" fill="#191600">Kakao</text></svg>`;

const survival = `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="80"><path d="M0 0h286q34 0 26 34l-4 14q-8 32-42 32H0Z" fill="${palette.love}"/>
  ${sparkle(38, 40, 22, '#fff')}<text x="68" y="54" font-family="Noto Sans CJK KR" font-weight="700" font-size="38" letter-spacing="2" fill="#fff">SURVIVAL</text></svg>`;

const shared = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="420"><rect width="800" height="420" fill="${palette.stage}"/>
  <path d="M330 0h140l210 420H120Z" fill="#2c1b5e"/><path d="M370 0h60l120 420H250Z" fill="#40278c"/>
  <g transform="translate(130 150) scale(.8)">${name('#fff', palette.gold)}</g></svg>`;

const blank = (width, height, colour) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="${colour}"/></svg>`;
const blanks = {
  back1x1: [320, 320, '#ece9f4'],
  back16x9: [320, 180, '#ece9f4'],
  back3x4: [300, 400, '#ece9f4'],
  back3x1: [360, 120, '#ece9f4'],
  back_landing: [300, 400, '#ece9f4'],
  back1x1_bk: [320, 320, palette.stage],
  null: [1, 1, 'none'],
};

/** Three lights that wake one after another. */
const loading = async () => {
  const frames = Array.from({ length: 18 }, (_, frame) => {
    const lights = [0, 1, 2].map((i) => {
      const glow = Math.max(0, Math.sin(((frame / 18) * 2 - i * 0.28) * Math.PI));
      return sparkle(
        90 + i * 60,
        150 - glow * 14,
        14 + glow * 12,
        i === 1 ? palette.pink : palette.lilac,
        0.35 + glow * 0.65,
      );
    });
    return picture(
      `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="300"><rect width="300" height="300" fill="${palette.stage}"/>${lights.join('')}</svg>`,
    )
      .png()
      .toBuffer();
  });
  await sharp(await Promise.all(frames), { join: { animated: true } })
    .gif({ delay: Array(18).fill(70), loop: 0, colours: 16 })
    .toFile(place('imgs/loading2.gif'));
};

const icons = [192, 512].map((size) => ({
  src: `icon-${size}.png`,
  sizes: `${size}x${size}`,
  type: 'image/png',
  purpose: 'any maskable',
}));
const manifest = {
  name: 'Zelvoria',
  short_name: 'Zelvoria',
  start_url: '/',
  display: 'standalone',
  background_color: palette.stage,
  theme_color: palette.stage,
  icons,
};

export const drawBrand = async () => {
  save.svg('imgs/home_logo.svg', logo(palette.accent, palette.love));
  save.svg('imgs/home_logo_wh.svg', logo('#fff', palette.gold));
  save.svg('imgs/logo_login.svg', logo('#fff', palette.gold));
  await save.png('imgs/web_logo.png', shared);
  await save.png('imgs/survival.png', survival);
  await save.png('imgs/kakao_icon.png', letterIcon('K', '#fee500', '#191600'));
  await save.png('imgs/naver_icon.png', letterIcon('N', '#03c75a', '#fff'));
  await save.png('imgs/google_icon.png', letterIcon('G', '#4285f4', '#fff'));
  await save.png('imgs/apple_icon.png', letterIcon('A', '#000', '#fff'));
  await save.png('imgs/kakao_login.png', kakaoButton);
  for (const [file, [width, height, colour]] of Object.entries(blanks))
    await save.png(`imgs/${file}.png`, blank(width, height, colour));
  await loading();

  save.svg('app/favicon.svg', mark(64, { round: 230, inset: -0.1 }));
  await save.png('app/apple-touch-icon.png', mark(180));
  for (const { src, sizes } of icons) await save.png(`app/${src}`, mark(parseInt(sizes), { inset: 0.12 }));
  writeFileSync(place('app/manifest.webmanifest'), `${JSON.stringify(manifest, null, 2)}\n`);

  const android = 'android/app/src/main/res';
  const catalogue = 'ios/App/App/Assets.xcassets';
  const native = (file, drawn) => drawn.png({ palette: true }).toFile(fileURLToPath(new URL(`../../${file}`, import.meta.url)));
  const whole = (svg) => picture(svg).flatten();
  await native(`${android}/drawable-xxxhdpi/push.png`, picture(pushIcon));
  await native(`${android}/mipmap-xxxhdpi/ic_launcher.png`, whole(mark(192)));
  await native(`${android}/mipmap-xxxhdpi/ic_launcher_foreground.png`, whole(mark(432, { inset: 0.36 })));
  await native(`${catalogue}/AppIcon.appiconset/icon.png`, whole(mark(1024)));
  await native(`${catalogue}/Splash.imageset/splash.png`, whole(splash(2732)));
};
