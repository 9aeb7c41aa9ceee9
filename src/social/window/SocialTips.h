#pragma once

#include <functional>
#include <string>

#include "engine/ui/Button.h"

struct APIFailure;

/// What the social windows say in passing. Nothing comes up once the window has closed.
namespace SocialTips {

inline constexpr const char* UNEXPECTED_ERROR = "Social/UNEXPECTED_ERROR_MSG";
inline constexpr const char* NO_INTERNET = "Social/DONT_HAVE_INTERNET_CONNECTION";

/// Why the backend hasn't done what was asked, as a term.
std::string WhyNot(const APIFailure& failure);

/// Floats up from that part of a window; `msg` is a term.
void Tell(const Component& at, const std::string& msg);
/// Says on the button why it does nothing, and leaves it off meanwhile. `then` follows if the window is still open.
void Refuse(const Ref<Button>& button, const std::string& msg, std::function<void()> then = {});

}  // namespace SocialTips
