import { chosenIn } from './ranked-choice';

it('finds what was chosen in a record, in its order', () => {
  expect(['4,0', 2, '', 'na', undefined].map(chosenIn)).toEqual([[4, 0], [2], [], [], []]);
});
