/** Records of a table whose first line names the fields. Cells hold no commas and stay text. */
export const readCsv = (text: string): Record<string, string>[] => {
  const [keys, ...rows] = text.split('\r\n').map((line) => line.split(','));
  return rows.map((row) => Object.fromEntries(keys.map((key, k) => [key, row[k]])));
};
