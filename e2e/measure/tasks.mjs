/** Runs in the page, also before everything else. The browser notes tasks from 50 ms on. */
export function recordTasks() {
  globalThis.tasks = [0];
  new PerformanceObserver((list) => {
    globalThis.tasks.push(...list.getEntries().map(({ duration }) => duration));
  }).observe({ type: 'longtask' });
}

/** The longest since `recordTasks`, in milliseconds. 0 when none was noted. */
export async function readLongestTask(page) {
  // The observer hears of a task only after it.
  await page.waitForTimeout(200);
  return page.evaluate(() => Math.max(...globalThis.tasks));
}

/** Runs in the page: the longest task of the next `duration` milliseconds, also when it stays below 50 ms. */
export const findLongestTask = (duration) =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    let last = performance.now();
    const end = last + duration;
    let longest = 0;
    port1.onmessage = () => {
      const now = performance.now();
      longest = Math.max(longest, now - last);
      last = now;
      if (now < end) port2.postMessage(null);
      else resolve(longest);
    };
    port2.postMessage(null);
  });
