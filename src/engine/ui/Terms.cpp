/*
 * Looks up texts by term in the chosen language, falls back to English and fills in parameters.
 * Find reads English on first use, while SetLanguage loads other languages and raises Changed once
 * the new texts are in place.
 */
#include "ui/Terms.h"

#include <set>

#include "assets/Resources.h"
#include "base/Log.h"
#include "base/Records.h"

namespace engine::Terms {

namespace {

using Texts = std::map<std::string, std::string, std::less<>>;

struct State {
    std::string language = "en";
    bool isRead = false;
    Texts english, own;
};

}  // namespace

static Static<State> state;
static Static<std::set<std::string, std::less<>>> unknown;
Static<Event<>> Changed;

/// Says whether there are texts in that language.
static bool Read(const std::string& language, Texts& texts) {
    const auto file = Resources::Load<std::string>("texts/" + language);
    return file && Fenced([&] { texts = FromJson<Texts>(*file); });
}

static const std::string* Find(std::string_view term) {
    // Marked as read before trying, so a failed read isn't repeated at each lookup.
    if (!std::exchange(state->isRead, true)) Read("en", state->english);
    for (const Texts* texts : {&state->own, &state->english})
        if (const auto found = texts->find(term); found != texts->end()) return &found->second;
    return nullptr;
}

bool Known(std::string_view term) { return Find(term) != nullptr; }

std::string Translate(std::string_view term, const Params& params) {
    const std::string* found = Find(term);
    if (!found && !term.empty() && unknown->emplace(term).second)
        Log::Warning("No language has the text \"" + std::string(term) + "\"");
    // An empty text counts as known, yet the term itself is shown.
    if (!found || found->empty()) return std::string(term);
    std::string text = *found;
    for (const auto& [name, value] : params) {
        const std::string place = "{[" + name + "]}";
        // Goes on behind the inserted value, so a value that contains its own placeholder can't
        // loop forever. With n = 3, "{[n]} left" becomes "3 left" and at moves to 1.
        for (std::size_t at = 0; (at = text.find(place, at)) != text.npos; at += value.size())
            text.replace(at, place.size(), value);
    }
    return text;
}

const std::string& Language() { return state->language; }

void SetLanguage(const std::string& name) {
    if (name == state->language) return;
    // Read into a local first, so a failure leaves the old language as it was. For "en" it stays
    // empty and Find falls through to English.
    Texts texts;
    if (name != "en" && !Read(name, texts)) return Log::Error("There are no texts in the language \"" + name + "\"");
    state->own = std::move(texts);
    state->language = name;
    Changed->Raise();
}

}  // namespace engine::Terms
