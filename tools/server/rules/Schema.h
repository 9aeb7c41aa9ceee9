#pragma once

#include "engine/storage/Database.h"

/// Gives the state the tables that it doesn't have yet, and the views that the rules read.
void BringUpToDate(Database& db);
