#pragma once

#include <string>
#include <vector>

#include "services/Service.h"

namespace services {

/// Cleans what players write to each other.
class WordFilter : public Service<WordFilter> {
public:
    /// What to look for; categories are added up.
    enum Category { BadWords = 2, DomainNames = 4, ExcessiveCapitals = 8, ExcessivePunctuation = 16 };

    /// The names of the word lists that `BadWords` uses.
    virtual std::vector<std::string> Sources() const = 0;
    /// The text with every match replaced. Only the words of the given sources count.
    virtual std::string Replace(const std::string& text, int categories,
                                const std::vector<std::string>& sources) const = 0;

    static std::unique_ptr<WordFilter> StandIn();
};

}  // namespace services
