#pragma once

namespace packer {

class Source;
struct Pack;

/// A bundle for each customer: the shared rig of skeletons/customer.json with the looks that the customer's row lists;
/// and what they say.
void PackCustomers(const Source& source, Pack& out);

}  // namespace packer
