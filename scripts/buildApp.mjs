import { build } from './build.mjs';
import { installPackages } from './setup.mjs';

await installPackages();
console.log(`The web app lies in ${await build('web')}`);
