import { expect, test } from './support/fixtures';
import { holdUntil } from './support/pressing';

test('a slider follows drags, touches and keys', async ({ page }) => {
  await page.goto('/gallery?demo=Sliders and texts');
  const slider = page.getByRole('slider', { name: 'Speed' });
  await expect(slider).toHaveAttribute('aria-valuenow', '1');
  const { x, y, width, height } = (await slider.boundingBox())!;
  const at = (value: number) => [x + (width * (value - 0.1)) / 2.9, y + height / 2] as const;

  await page.mouse.move(...at(1));
  await page.mouse.down();
  await page.mouse.move(...at(1.5));
  await page.mouse.move(...at(2));
  await expect(slider).toHaveAttribute('aria-valuenow', '2');
  await page.mouse.up();
  await page.mouse.click(...at(0.5));
  await expect(slider).toHaveAttribute('aria-valuenow', '0.5');
  await slider.press('ArrowRight');
  await expect(slider).toHaveAttribute('aria-valuenow', '0.6');

  // Whoever scrolls the page from the track sets nothing.
  const session = await page.context().newCDPSession(page);
  const [left, top] = at(2.5);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', up = 0) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: left, y: top - up }],
    });
  await touch('touchStart');
  for (const up of [10, 20, 40, 80]) await touch('touchMove', up);
  await touch('touchEnd');
  await page.touchscreen.tap(...at(1.5));
  await expect(slider).toHaveAttribute('aria-valuenow', '1.5');
});

test('whatever the keyboard reaches says what it is', async ({ page }) => {
  for (const demo of ['Buttons', 'Headers', 'Icons', 'Rows', 'Sliders and texts']) {
    await page.goto(`/gallery?demo=${demo}`);
    const reached = page.locator('[tabindex="0"]');
    await expect(reached.first()).toBeVisible();
    const nameless = await reached.evaluateAll((elements) =>
      elements
        .filter((e) => !e.role || !(e.ariaLabel || e.textContent || e.querySelector('[aria-label]')))
        .map((e) => e.outerHTML),
    );
    expect(nameless).toEqual([]);
  }
});

test('buttons hold their labels where people have larger text', async ({ page }) => {
  await page.addInitScript(() => {
    const insertRule = CSSStyleSheet.prototype.insertRule;
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      const larger = rule.replace(/(font-size|line-height):([\d.]+)px/g, (_, name, size) => {
        return `${name}:${size * 1.3}px`;
      });
      return insertRule.call(this, larger, index);
    };
  });
  for (const demo of ['Buttons', 'Dialogs']) {
    await page.goto(`/gallery?demo=${demo}`);
    await expect(page.getByRole('button').first()).toBeVisible();
    const tooSmall = await page
      .getByRole('button')
      .evaluateAll((buttons) =>
        buttons.filter((b) => b.scrollHeight > b.clientHeight).map((b) => b.textContent),
      );
    expect(tooSmall).toEqual([]);
  }
});

test('a long text opens to its full height and closes again', async ({ page }) => {
  await page.goto('/gallery?demo=Sliders and texts');
  const card = page.getByRole('button', { name: /Personality/ });
  const height = async () => (await card.boundingBox())!.height;
  await expect.poll(height).toBe(34);
  await card.click();
  await expect.poll(height).toBeGreaterThan(90);
  await card.click();
  await expect.poll(height).toBe(34);
  await expect(card).toHaveAttribute('aria-expanded', 'false');
});

test('a long press offers more, and a double tap on an option counts once', async ({ page }) => {
  await page.goto('/gallery?demo=Tooltips and menus');
  const rose = page.getByRole('button', { name: '🌹' });
  await rose.click();
  await expect(page.getByText('roses: 1')).toBeVisible();
  const many = page.getByRole('button', { name: 'x100' });
  await holdUntil(rose, many);
  await many.dblclick();
  await expect(page.getByText('roses: 101')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('roses: 101')).toBeVisible();
});

test('a vector animation plays to its end, with nothing from elsewhere', async ({ page, baseURL }) => {
  const elsewhere: string[] = [];
  page.on('request', (request) => {
    if (/^http/.test(request.url()) && !request.url().startsWith(baseURL!)) elsewhere.push(request.url());
  });
  await page.goto('/gallery?demo=Animations');
  const play = page.getByRole('button', { name: 'Play', exact: true });
  await play.click();
  await expect(page.getByText('ends: 1')).toBeVisible();
  await play.click();
  await expect(page.getByText('ends: 2')).toBeVisible();
  expect(elsewhere).toEqual([]);
});
