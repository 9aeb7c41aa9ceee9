#pragma once

#include <gtest/gtest.h>

#include "framework/core/Precompiled.h"
#include "support/TestApp.h"
