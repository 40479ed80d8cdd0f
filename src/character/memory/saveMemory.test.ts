import { createPlot, getSelfPlotList, updatePlot } from './plotApi';
import { saveMemory } from './saveMemory';
import type { Plot } from './types';

jest.mock('./plotApi');

const plot = (created_at: number) => ({ plot_id: String(created_at), created_at }) as Plot;
const list = (...times: number[]) => times.map((time) => ({ plot: plot(time) }));
const choices = { title: 'Tea', is_public: true, nsfw: false };
const save = () => saveMemory('1', [{ type: 'message', content: 'Hello' }], choices);

test('an older memory that has moved up is not taken for one that never arrived', async () => {
  jest.mocked(getSelfPlotList).mockResolvedValueOnce(list(30, 20)).mockResolvedValue(list(20, 10));
  jest.mocked(createPlot).mockRejectedValueOnce(new Error('offline')).mockResolvedValue(plot(40));
  await expect(save()).rejects.toThrow();
  expect(await save()).toEqual(plot(40));
  expect(updatePlot).not.toHaveBeenCalled();
});
