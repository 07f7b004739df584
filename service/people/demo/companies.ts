/** An agency that scouts, or a host that sells services. */
export type Company = {
  /**
   * Goes into the account row as it is and also decides how cast.ts reads the field does: a host's
   * names are looked up among the services, an agency's among the talents. A name from the wrong
   * list raises no error but turns into -1, as 'filming' would for a 'biz'.
   */
  accttype: 'biz' | 'host';
  /**
   * May hold spaces and any script, because ids are given by key and not by this name.
   */
  nicknm: string;
  country: string;
  /** What an agency looks for, or the kinds of service of a host. */
  does: string;
  comment: string;
  /**
   * Empty where there is none, as for oksang and ohhu.
   */
  homepage: string;
  address: string;
  year: number;
  ceo: string;
  /**
   * Text rather than a number, since a leading zero counts: minatohall's begins with one.
   */
  regnum: string;
  /**
   * Digits without separators, kept as text for the same reason as regnum.
   */
  phone: string;
  /** Days since joining. */
  joined: number;
  /** 2 while the team still looks at the profile. */
  authflg?: number;
};

/**
 * Returns its argument untouched and exists for the types. Each entry is checked against Company,
 * while K keeps the exact keys, which Person in cast.ts and the list of scouts in crowd.ts build
 * on. A plain Record<string, Company> annotation would reduce them to string.
 */
const companies = <K extends string>(all: Record<K, Company>) => all;

/**
 * The position sets the account id: agencies are numbered after the 30 performers, so yeoul is 31
 * and jacaranda 37. An entry added here moves the ids of the hosts and fans behind it. A key must
 * not occur among performers or hosts as well, because cast.ts merges the three and the later
 * entry would replace the earlier one.
 */
export const agencies = companies({
  yeoul: {
    accttype: 'biz', nicknm: '여울 엔터테인먼트', country: 'KR', does: 'singer,dancer', joined: 900,
    comment:
      '연습생 12명, 선생님 9명. 작게, 오래 갑니다.\n\n' +
      '공개 오디션은 분기마다 한 번 열고, 떨어진 분께도 이유를 적어 보냅니다. 계약 전에는 어떤 비용도 받지 않습니다.',
    homepage: 'https://yeoul.example.com', address: '서울 성동구 뚝섬로 41', year: 2016, ceo: '류하린',
    regnum: '2148800161', phone: '0255500161',
  },
  sonakbi: {
    accttype: 'biz', nicknm: '소낙비 픽쳐스', country: 'KR', does: 'actor,model', joined: 640,
    comment: '독립영화와 시리즈를 만듭니다. 얼굴보다 듣는 태도를 봅니다.\n현장에서는 누구나 밥을 같이 먹습니다.',
    homepage: 'https://sonakbi.example.com', address: '서울 마포구 월드컵북로 118, 4층', year: 2019, ceo: '배시온',
    regnum: '3058100942', phone: '0233300942',
  },
  oksang: {
    accttype: 'biz', nicknm: '극단 옥상', country: 'KR', does: 'theater,musical', joined: 760,
    comment: '건물 옥상에서 첫 공연을 했고, 비가 와서 3장까지만 했습니다.\n지금은 지붕이 있는 극장에서 합니다.',
    homepage: '', address: '서울 종로구 동숭길 77, 지하 1층', year: 2011, ceo: '차무영', regnum: '1018200377', phone: '0274100377',
  },
  lowtone: {
    accttype: 'biz', nicknm: '낮은음 보이스', country: 'KR', does: 'voiceactor', joined: 330,
    comment: '더빙, 게임, 오디오북. 신인 목소리를 매달 두 분씩 녹음실에 모십니다.',
    homepage: 'https://lowtone.example.com', address: '경기 고양시 일산동구 호수로 596', year: 2020, ceo: '서유담',
    regnum: '1288700255', phone: '0319000255',
  },
  kumo: {
    accttype: 'biz', nicknm: 'KUMO Promotion', country: 'JP', does: 'model,singer', joined: 250,
    comment: '東京・中目黒の小さな事務所です。\nモデルと歌手、あわせて18名。面談はオンラインでも行います。',
    homepage: 'https://kumo.example.com', address: '東京都目黒区上目黒1-22', year: 2014, ceo: '白石 透', regnum: '4011001099',
    phone: '0357001099',
  },
  fireflies: {
    accttype: 'biz', nicknm: '螢火音樂 Fireflies', country: 'TW', does: 'singer,creator', joined: 180,
    comment: '獨立音樂廠牌。我們找的是會自己寫歌的人，\n唱得完美不是重點，記得住才是。',
    homepage: 'https://fireflies.example.com', address: '台北市中山區南京東路二段 88 號', year: 2018, ceo: '許芷晴',
    regnum: '5340011223',
    phone: '0225001122',
  },
  jacaranda: {
    accttype: 'biz', nicknm: 'Jacaranda Talento', country: 'MX', does: 'dancer,actor', joined: 40, authflg: 2,
    comment: 'Agencia de danza y actuación en la Roma Norte. Llevamos a nuestra gente a Seúl, Madrid y Bogotá.',
    homepage: 'https://jacaranda.example.com', address: 'Colima 210, Roma Norte, Ciudad de México', year: 2022,
    ceo: 'Renata Ibarra',
    regnum: '9901220045', phone: '5555010045',
  },
});

/**
 * Numbered right after the agencies, from voicelab at 38 to minatohall at 42, with the fans from
 * 43 on. What they do is coded by the list of services, so sorimaru's 'soundproduction,promotion'
 * becomes '3,4'. The follows made in crowd.ts reach performers and agencies but no hosts.
 */
export const hosts = companies({
  voicelab: {
    accttype: 'host', nicknm: '보컬랩 숨', country: 'KR', does: 'training', joined: 560,
    comment: '소리보다 숨부터. 1:1 레슨과 오디션 곡 편곡을 합니다.\n첫 수업에서 안 맞으면 전액 돌려드려요.',
    homepage: 'https://soom.example.com', address: '서울 서초구 방배로 19길 8', year: 2017, ceo: '임서진', regnum: '2208600713',
    phone: '0258400713',
  },
  ohhu: {
    accttype: 'host', nicknm: '사진관 오후', country: 'KR', does: 'filming,beauty', joined: 480,
    comment: '오후 두 시부터 네 시 사이, 창으로 드는 빛으로만 찍습니다.\n오디션 프로필 3컷 패키지가 가장 인기예요.',
    homepage: '', address: '서울 중구 을지로 14길 22, 3층', year: 2015, ceo: '민태경', regnum: '1048500228', phone: '0222600228',
  },
  sorimaru: {
    accttype: 'host', nicknm: '소리마루 스튜디오', country: 'KR', does: 'soundproduction,promotion', joined: 390,
    comment: '녹음부터 발매까지. 새벽 시간은 절반 값입니다.\n고양이 한 마리가 부스에 들어올 수 있어요.',
    homepage: 'https://sorimaru.example.com', address: '서울 마포구 성미산로 153', year: 2018, ceo: '고은별', regnum: '1058900536',
    phone: '0232200536',
  },
  backstage: {
    accttype: 'host', nicknm: '백스테이지 상점', country: 'KR', does: 'products', joined: 210,
    comment: '연습화, 무릎 보호대, 보컬 스프레이. 무대 뒤에서 진짜 쓰는 것만 팝니다.',
    homepage: 'https://backstage.example.com', address: '부산 수영구 수영로 510번길 12', year: 2021, ceo: '하도경',
    regnum: '6178100890',
    phone: '0517500890',
  },
  minatohall: {
    accttype: 'host', nicknm: 'Minato Hall', country: 'JP', does: 'show,training', joined: 100,
    comment: '横浜の80席ホール。照明つきで半日から借りられます。初ライブの方は2割引。',
    homepage: 'https://minato.example.com', address: '横浜市中区海岸通3-9', year: 2009, ceo: '藤井 海', regnum: '0200011445',
    phone: '0452001445',
  },
});
