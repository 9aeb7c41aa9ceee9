#pragma once

namespace packer {

struct Pack;
struct Source;

/// A bundle for each customer: the shared rig of skeletons/customer.json with the looks that the customer's row lists;
/// and what they say.
void PackCustomers(const Source& source, Pack& out);

}  // namespace packer
