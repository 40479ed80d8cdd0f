import { deleteReasonCategories as categories, type Reason, reasonFields, START_FRESH } from './reasons';

const other = { reason_type: 6, primary_reason: 'Other' };
const fresh = {
  reason_type: 1,
  primary_reason: 'Starting Over',
  secondary_reason_type: 2,
  secondary_reason: START_FRESH,
};

test.each<[Reason, object]>([
  [{ category: categories[5], text: '  ' }, other],
  [
    { category: categories[5], text: ' Moved ' },
    { ...other, custom_reason: 'Moved', suggestion: 'Moved' },
  ],
  [{ category: categories[0], option: START_FRESH, text: '' }, fresh],
  [
    { category: categories[0], option: START_FRESH, text: 'Sorry' },
    { ...fresh, suggestion: 'Sorry' },
  ],
])('what the service is told of reason %#', (reason, fields) => {
  expect(reasonFields(categories, reason)).toEqual(fields);
});
