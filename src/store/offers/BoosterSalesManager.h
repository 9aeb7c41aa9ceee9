#pragma once

/// Days on which boosters cost less. There are none yet.
namespace BoosterSalesManager {

inline bool IsAvailable() { return false; }

}  // namespace BoosterSalesManager
