import { FirstSeenOrder } from './FirstSeenOrder';

test('entries keep their places, and who comes back takes the old one', () => {
  const order = new FirstSeenOrder();
  const arrange = (list: string, text: string) => order.arrange(list, [...text], (letter) => letter).join('');
  expect(arrange('male', 'bac')).toBe('bac');
  expect(arrange('male', 'abdc')).toBe('bacd');
  expect(arrange('male', 'da')).toBe('ad');
  expect(arrange('male', '')).toBe('');
  expect(arrange('male', 'dcba')).toBe('bacd');
  expect(arrange('female', 'dcba')).toBe('dcba');
  order.clear();
  expect(arrange('male', 'dcba')).toBe('dcba');
});
