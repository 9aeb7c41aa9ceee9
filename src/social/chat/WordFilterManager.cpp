#include "social/chat/WordFilterManager.h"

#include <set>
#include <string>

#include "engine/base/Static.h"
#include "services/WordFilter.h"

namespace WordFilterManager {

static Static<std::set<std::string>> sources;

void Init() {
    for (const std::string& source : services::WordFilter::Instance().Sources()) sources->insert(source);
}

}  // namespace WordFilterManager
