import type { Option } from '@app/core/ui/popup-kinds';

/** Who carries parcels: the code under which the tracking service knows them, and the name that people know. */
const company_code = [
  ['04', 'CJ대한통운'], ['01', '우체국택배'], ['05', '한진택배'], ['08', '롯데택배'], ['06', '로젠택배'], ['54', '홈픽'], ['24', 'GS25 편의점택배'],
  ['46', 'CU 편의점택배'], ['23', '경동택배'], ['22', '대신택배'], ['11', '일양로지스'], ['32', '합동택배'], ['18', '건영택배'], ['17', '천일택배'],
  ['20', '한덱스'], ['16', '한의사랑택배'], ['12', 'EMS'], ['25', 'TNT Express'], ['14', 'UPS'], ['21', 'Fedex'], ['26', 'USPS'],
  ['34', 'i-Parcel'], ['37', 'LX판토스'], ['28', 'GDSMNtoN'], ['38', 'ECMS Express'], ['30', 'KGL네트웍스'], ['40', '굿투럭'],
  ['45', '우리택배(구호남택배)'], ['41', 'GSI Express'], ['44', 'SLX택배'], ['47', '우리한방택배'], ['13', 'DHL'], ['57', 'Cway Express'],
  ['60', 'YJS글로벌(영국)'], ['51', '성원글로벌카고'], ['63', '은하쉬핑'], ['66', 'Giant Network Group'], ['53', '농협택배'], ['65', 'YJS글로벌(월드)'],
  ['67', '디디로지스'], ['69', '대림통운'], ['70', 'LOTOS CORPORATION'], ['43', '애니트랙'], ['72', '성훈물류'], ['71', 'IK물류'], ['81', '제니엘시스템'],
  ['84', '스마트로지스'], ['87', '이투마스(ETOMARS)'], ['85', '풀앳홈'],
] as const;

export const carriers: readonly Option[] = company_code.map(([value, name]) => ({ value, name }));

/** An order keeps its parcel as "6810000412/04": its number, and who carries it. */
export const splitShipnum = (shipnum: string) => {
  const end = shipnum.lastIndexOf('/');
  const [number, code] = end < 0 ? [shipnum, ''] : [shipnum.slice(0, end), shipnum.slice(end + 1)];
  return { number, code, company: carriers.find(({ value }) => value === code)?.name ?? '' };
};
