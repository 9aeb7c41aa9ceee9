#pragma once

/// Names who hears what the save and the design tables tell, see data/stores/DataManagerEvent.h, and what was sold. To
/// be called as soon as there is an App.
void AddDataListeners();
