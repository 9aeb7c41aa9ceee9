#pragma once

#include <string>

/// Does what a tap in a guided tour is for, by the name that the table has for it; an unknown one does nothing.
/// `anchor` is what the step points at.
void DoTutorialAction(const std::string& name, const std::string& anchor);
