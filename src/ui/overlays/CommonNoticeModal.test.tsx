import { fireEvent, render, screen } from '@testing-library/react';
import CommonNoticeModal, { type CommonNoticeModalProps } from './CommonNoticeModal';

const notice = (props: Partial<CommonNoticeModalProps>) => (
  <CommonNoticeModal
    open
    confirmButtonText="Save"
    showActionButton
    actionButtonText="Later"
    onConfirm={() => {}}
    onAction={() => {}}
    {...props}
  />
);

const busy = () =>
  screen.queryAllByRole('progressbar').map((it) => it.closest('button')?.getAttribute('aria-label'));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('the spinner stands in the button that was pressed last', () => {
  const { rerender } = render(notice({ loading: true }));
  expect(busy()).toEqual([]);
  press('Save');
  expect(busy()).toEqual(['Save']);
  press('Later');
  expect(busy()).toEqual(['Later']);
  rerender(notice({ open: false }));
  rerender(notice({ loading: true }));
  expect(busy()).toEqual(['Later']);
});

test('the main button closes when it has nothing else to do; the second one needs a text', () => {
  const onClose = jest.fn();
  render(notice({ onConfirm: undefined, actionButtonText: '', onClose }));
  expect(screen.getAllByRole('button').map((it) => it.getAttribute('aria-label'))).toEqual(['Save', 'Close']);
  press('Save');
  press('Close');
  expect(onClose).toHaveBeenCalledTimes(2);
});
