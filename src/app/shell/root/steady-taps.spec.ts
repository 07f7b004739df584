import { ignoreSlidTaps } from './steady-taps';

afterEach(() => void Reflect.deleteProperty(document, 'elementFromPoint'));

it.each([
  ['the next row that slides under the finger', true, ['one']],
  ['a neighbour of what still stands there', false, ['one', 'two']],
])('a second tap right after the first one, on %s', (_, goes, counted) => {
  document.body.innerHTML = '<div class="ion-page"><button>one</button><button>two</button></div>';
  const [one, two] = document.querySelectorAll('button');
  const heard: string[] = [];
  for (const button of [one, two]) button.addEventListener('click', () => heard.push(button.textContent!));
  const tap = (button: Element, clientX: number) => button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1, clientX, clientY: 10 }));
  ignoreSlidTaps();
  tap(one, 40);
  document.elementFromPoint = () => (goes ? two : one);
  tap(two, 50);
  expect(heard).toEqual(counted);
});
