#pragma once

#include "framework/core/Singleton.h"

/// Switches for those who build restaurants; stands in their scenes only.
class Hero final : public SingletonPersistent<Hero> {};
