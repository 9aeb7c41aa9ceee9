#pragma once

struct FileConfigure;

namespace ExtractFileController {

/// Unpacks a downloaded archive into the folder in which it lies, and deletes it. What it holds under its own name
/// replaces the old folder of that name as a whole, so that nothing is left of an older version; other files replace
/// those of the same name. An archive that can't be unpacked, or grows too large, throws and changes nothing else.
void StartUnzip(const FileConfigure& file);

}  // namespace ExtractFileController
