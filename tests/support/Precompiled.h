#pragma once

#include <gtest/gtest.h>

#include "data/Precompiled.h"
#include "support/TestApp.h"
