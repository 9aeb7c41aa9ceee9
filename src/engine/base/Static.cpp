#include "base/Static.h"

namespace engine {

// Constant-initialised, so that it is ready before the first Static of any file.
static constinit StaticBase* newest = nullptr;

StaticBase::StaticBase() : next(newest) { newest = this; }

StaticBase::~StaticBase() {
    for (StaticBase** at = &newest; *at; at = &(*at)->next) {
        if (*at == this) {
            *at = next;
            return;
        }
    }
}

void ResetStatics() {
    for (StaticBase* at = newest; at; at = at->next) at->Reset();
}

}  // namespace engine
