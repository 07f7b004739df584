import { type agencies, type hosts } from '../../people/demo/companies';

type Company = keyof typeof agencies | keyof typeof hosts;

/** The emblems of agencies and hosts: ground, colour and sign on a square of 200. */
const emblems: Record<Company, [ground: string, colour: string, sign: string]> = {
  yeoul: ['#2f3bd6', '#fff', `<path d="M30 80 Q55 55 80 80 T130 80 T180 80 M30 110 Q55 85 80 110 T130 110 T180 110 M30
    140 Q55 115 80 140 T130 140 T180 140" fill="none" stroke-width="13"/>`],
  sonakbi: ['#17131c', '#ffd166', `<path d="M62 48 L46 92 M106 40 L84 100 M150 48 L126 112" stroke-width="13"/><circle
    cx="100" cy="146" r="17"/><path d="M58 146 a42 42 0 0 1 84 0" fill="none" stroke-width="9"/>`],
  oksang: ['#e4572e', '#fff3e0', `<path d="M36 104 L100 50 L164 104" fill="none" stroke-width="15"/><path d="M62 110
    V152 H138 V110" fill="none" stroke-width="15"/><circle cx="152" cy="56" r="10"/>`],
  lowtone: ['#1f4d4a', '#c9f2d8', `<path d="M44 92 V108 M68 74 V126 M92 46 V154 M116 66 V134 M140 84 V116 M162 94 V106"
    stroke-width="14"/>`],
  kumo: ['#a9d3f5', '#fff', `<path d="M62 134 a28 28 0 0 1 2 -56 a42 42 0 0 1 80 8 a25 25 0 0 1 -4 48Z"/>`],
  fireflies: ['#123524', '#e9ff70', `<circle cx="66" cy="116" r="20"/><circle cx="118" cy="72" r="13"/><circle cx="140"
    cy="130" r="9"/><path d="M66 80 V56 M118 44 V34 M140 108 V98" stroke-width="7"/>`],
  jacaranda: ['#f4ecff', '#7b3fc4', `<g transform="translate(100 100)"><ellipse cy="-38" rx="19" ry="33"/><ellipse
    cy="-38" rx="19" ry="33" transform="rotate(72)"/><ellipse cy="-38" rx="19" ry="33"
      transform="rotate(144)"/><ellipse cy="-38" rx="19" ry="33" transform="rotate(216)"/><ellipse cy="-38" rx="19"
      ry="33" transform="rotate(288)"/><circle r="13" fill="#ffd166" stroke="none"/></g>`],
  voicelab: ['#ffe3dc', '#e0524d', `<circle cx="100" cy="100" r="14"/><path d="M68 68 a45 45 0 0 0 0 64 M132 68 a45 45
    0 0 1 0 64 M46 48 a74 74 0 0 0 0 104 M154 48 a74 74 0 0 1 0 104" fill="none" stroke-width="11"/>`],
  ohhu: ['#ffcf70', '#5a3a25', `<path d="M52 46 H148 V154 H52Z M100 46 V154 M52 100 H148" fill="none"
    stroke-width="11"/><path d="M58 148 L94 106 H58Z" stroke="none"/>`],
  sorimaru: ['#f1efe6', '#2b2540', `<path d="M34 96 Q100 30 166 96" fill="none" stroke-width="14"/><path d="M66 106
    V142 M89 100 V152 M112 106 V142 M135 112 V134" stroke-width="12"/>`],
  backstage: ['#8c1c3f', '#ffd9a0', `<path d="M44 44 H156" stroke-width="14"/><path d="M50 50 C60 100 56 130 44 156 H84
    C92 120 92 80 88 50Z M150 50 C140 100 144 130 156 156 H116 C108 120 108 80 112 50Z"/>`],
  minatohall: ['#0f4c75', '#e8f6ff', `<path d="M100 44 V146 M74 74 H126 M48 110 C52 150 84 152 100 152 C116 152 148 150
    152 110" fill="none" stroke-width="13"/><circle cx="100" cy="42" r="13" fill="none" stroke-width="9"/>`],
};

export const isCompany = (name: string): name is Company => name in emblems;

export const emblem = (company: Company) => {
  const [ground, colour, sign] = emblems[company];
  return `<svg viewBox="0 0 200 200" width="1000" height="1000"><rect width="200" height="200" fill="${ground}"/>
    <g fill="${colour}" stroke="${colour}" stroke-linecap="round" stroke-linejoin="round"
    stroke-width="1">${sign}</g></svg>`;
};
