/** Runs in the page. Milliseconds from the next press until the card with this button stands in the middle. */
const timeCard = (button) =>
  new Promise((resolve) => {
    document.addEventListener('pointerdown', ({ timeStamp }) => {
      const look = () => {
        const place = document.querySelector(button)?.getBoundingClientRect();
        const isThere = place && place.left >= 0 && place.right <= innerWidth;
        if (isThere) resolve(performance.now() - timeStamp);
        else requestAnimationFrame(look);
      };
      look();
    });
  });

/** From the press on the last circle of 40 questions to the card on which they are sent. */
export async function timeLastCard(browser, playgroundAddress) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(`${playgroundAddress}/specimens/questions`);
  await page.getByRole('radio', { name: 'Run' }).click();
  const circles = page.getByTestId('questions-step-indicator');
  const time = page.evaluate(timeCard, '[data-testid=question-validation-send-button]');
  // The row begins at its start once more when its list has come.
  for (let isPressed = false; !isPressed; ) {
    await circles.hover();
    await page.mouse.wheel(4000, 0);
    const press = page.getByTestId('question-indicator-41').click({ timeout: 500 });
    isPressed = await press.then(
      () => true,
      () => false,
    );
  }
  const milliseconds = await time;
  await page.close();
  return milliseconds;
}
