// Runs one of the commands beside this file: node scripts/run.cjs <command> [arguments].
// biome-ignore-all lint/style: even an old Node must get as far as saying that it is too old.
var fs = require('fs');
var path = require('path');

var engines = JSON.parse(fs.readFileSync(path.join(__dirname, '..', 'package.json'), 'utf8')).engines;
var needed = /\d+\.\d+\.\d+/.exec(engines.node)[0];

function isOlder(version, other) {
  var a = version.split('.').map(Number);
  var b = other.split('.').map(Number);
  return a[0] !== b[0] ? a[0] < b[0] : a[1] !== b[1] ? a[1] < b[1] : a[2] < b[2];
}

if (isOlder(process.versions.node, needed)) {
  console.error('This needs Node ' + needed + ' or newer, but this is Node ' + process.versions.node + '.');
  process.exit(1);
}
require('./lib/load.cjs')(process.argv[2]);
