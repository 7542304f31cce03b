/** Goes on to a learning tool, which takes the fields of the launch by POST. */
function runLTI(launchUrl: string, fields: string): void {
  const form = document.createElement('form');
  form.method = 'post';
  form.action = launchUrl;
  for (const [name, value] of Object.entries<string>(JSON.parse(fields))) {
    const input = document.createElement('input');
    input.type = 'hidden';
    input.name = name;
    input.value = value;
    form.append(input);
  }
  // A page that is still loading leaves no step in the browser's history. With one, Back would end here.
  const { documentElement: page } = document;
  document.open();
  document.append(page);
  document.body.append(form);
  // A field of that name would stand in its place.
  HTMLFormElement.prototype.submit.call(form);
}

Object.assign(window, { runLTI });
