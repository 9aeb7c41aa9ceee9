#pragma once

/// The terms of use, which nobody plays without.
namespace TermOfUsController {

/// Asks the player to accept them, and answers whether it had to. Then the start waits: it goes on when they are
/// accepted.
bool CheckShowTermOfUs();

}  // namespace TermOfUsController
