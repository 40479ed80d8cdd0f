import { createPlot, getSelfPlotList, updatePlot } from './plotApi';
import { saveMemory } from './saveMemory';
import type { Plot } from './types';

jest.mock('./plotApi');

const plot = (title: string) => ({ plot_id: title, character_id: '1', title }) as Plot;
const save = () =>
  saveMemory('1', [{ type: 'message', content: 'Hello' }], { title: 'Tea', is_public: true, nsfw: false });

test.each([
  ['was saved meanwhile', ['Newer', 'Old']],
  ['has moved up', ['Older']],
])('a memory that %s is not taken for one that never arrived', async (_, titles) => {
  const list = (...shown: string[]) => shown.map((title) => ({ plot: plot(title) }));
  jest
    .mocked(getSelfPlotList)
    .mockResolvedValueOnce(list('Old'))
    .mockResolvedValue(list(...titles));
  jest.mocked(createPlot).mockRejectedValueOnce(new Error('offline')).mockResolvedValue(plot('Tea'));
  await expect(save()).rejects.toThrow();
  expect(await save()).toEqual(plot('Tea'));
  expect(updatePlot).not.toHaveBeenCalled();
});
