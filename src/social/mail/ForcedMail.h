#pragma once

#include <vector>

struct EmailData;

/// Mails that put the player's save right: they set what the player has. Each is applied once on this device, however
/// often the server sends it.
namespace ForcedMail {

/// Applies the first one that needs no consent, and tells the server again of those that were applied before.
void TakeCareOf(const std::vector<EmailData>& mails);

/// Whether it can be applied; if not, that is logged.
bool IsReadable(const EmailData& mail);
bool IsApplied(const EmailData& mail);
/// Replaces the save and brings the map anew. Says whether that was done.
bool Apply(const EmailData& mail);

}  // namespace ForcedMail
