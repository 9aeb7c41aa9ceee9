#pragma once

#include <string_view>

namespace packer {

struct Pack;
class Source;

/// Where the local server keeps what its popups consist of, below its other downloads.
inline constexpr std::string_view OffersFolder = "offers";

/// The popups of the local server, from readable ones: what stands in texts of their own is written as it is there, and
/// addresses are names below `OffersFolder`.
void PackPopups(const Source& source, Pack& out);
/// A bundle for each popup, or button of one, that the game doesn't have itself.
void PackOffer(const Source& source, Pack& out);
/// Pictures for the popups that it has, each a file of its own.
void PackOfferPictures(const Source& source, Pack& out);

}  // namespace packer
