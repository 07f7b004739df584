import * as lorelei from '@dicebear/lorelei';
import { createAvatar } from '@dicebear/core';

const hairstyles = ['03', '07', 10, 13, 14, 15, 16, 17, 19, 20, 22, 24, 26, 30, 31, 33, 36, 38, 39, 42, 43, 46, 48];
/** A person's head and neck, to be set into a drawing at the size given. */
export const face = (name, i, { x, y, size }) =>
  createAvatar(lorelei, {
    seed: name,
    skinColor: [['f9dcc4', 'f5cfae', 'eec19b', 'd9a07a'][i % 4]],
    hairColor: [['17131c', '3a2420', '221a1e', '7a5cf0', 'e86a92'][i % 5]],
    hair: hairstyles.map((number) => `variant${number}`),
    eyes: ['variant04', 'variant10', 'variant14', 'variant17', 'variant20', 'variant24'],
    eyebrows: ['variant01', 'variant02', 'variant05', 'variant07', 'variant09'],
    mouth: ['happy01', 'happy03', 'happy04', 'happy06'],
    beardProbability: 0,
    glassesProbability: 10,
  })
    .toString()
    .replace('<svg ', `<svg x="${x}" y="${y}" width="${size}" height="${size}" `);
