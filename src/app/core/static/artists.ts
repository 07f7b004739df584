/** The artists of the fan events, in Korean and in Latin letters. Their numbers begin with 1. */
export const artists = [
  ['가람', 'Garam'], ['나은', 'Naeun'], ['다온', 'Daon'], ['도윤', 'Doyun'], ['라희', 'Rahee'], ['루아', 'Rua'], ['미르', 'Mir'],
  ['민채', 'Minchae'], ['바다', 'Bada'], ['별하', 'Byeolha'], ['서우', 'Seowoo'], ['세린', 'Serin'], ['시온', 'Sion'],
  ['아린', 'Arin'], ['연우', 'Yeonwoo'], ['예준', 'Yejun'], ['유진', 'Yujin'], ['은결', 'Eungyeol'], ['이솔', 'Isol'],
  ['재하', 'Jaeha'], ['주안', 'Juan'], ['지호', 'Jiho'], ['채원', 'Chaewon'], ['태오', 'Taeo'], ['하늘', 'Haneul'],
  ['희수', 'Heesu'],
] as const;

/** An artist's photo, and the same cut out: the event's pictures are named by the numbers and the names of its artists. */
export const artistPictures = (idx: number | string, name: string) => {
  const file = `${idx}${name.toLowerCase()}`;
  return { photo: `assets/qd/${file}.jpg`, cutout: `assets/qd/x${file}.png` };
};
