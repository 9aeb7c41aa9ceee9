#pragma once

#include <string>

/// What a tap in a guided tour does and is for. The last one of a tour is what the whole tour leads to.
struct TourAction {
    /// `anchor` is what the step points at.
    void (*press)(const std::string& anchor);
    /// Whether nobody needs to be led there any more: it is done, whoever did it, or can't be paid. None: with the tap.
    bool (*isDone)(int restaurant) = nullptr;
    /// Whether it can be done just now; otherwise the tour waits. None: always.
    bool (*isPossible)(int restaurant) = nullptr;

    bool IsDone(int restaurant) const { return isDone && isDone(restaurant); }
    bool IsPossible(int restaurant) const { return !isPossible || isPossible(restaurant); }

    /// By the name that the table has for it; none for an unknown one.
    static const TourAction* Find(const std::string& name);
};
