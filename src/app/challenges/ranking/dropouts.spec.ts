import { inOrder } from './dropouts';

it('lists who has entered before who hasn’t, and the best of them first', () => {
  const places = [[1, 3], [2, 7], [2, 2], [1, 1]].map(([upload_state, rank_prev]) => ({ upload_state, rank_prev }));
  expect(inOrder(places).map(({ upload_state, rank_prev }) => [upload_state, rank_prev])).toEqual([[2, 2], [2, 7], [1, 1], [1, 3]]);
});
