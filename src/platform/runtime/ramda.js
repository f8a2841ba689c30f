// Replaces ramda's index in the bundles (metro.config.js). The HTML renderer imports two functions from it, which
// would bring in all of its 370 files. They come from src/, as the renderer's other imports do.
// test/smallRamda.test.ts fails when an upgrade needs another.
exports.omit = require('ramda/src/omit');
exports.pick = require('ramda/src/pick');
