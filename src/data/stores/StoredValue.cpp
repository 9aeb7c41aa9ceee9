/*
 * Raises the user property event with the new value as text.
 */
#include "data/stores/StoredValue.h"

#include "data/stores/DataManagerEvent.h"

void ReportUserProperty(const char* name, const JsonValue& value, bool pushTag) {
    DataManagerEvent::onUserProperty->Raise(name, value.Text(), pushTag);
}
