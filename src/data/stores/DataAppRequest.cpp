/*
 * Instantiates the stored map that holds the records of asked friends by text key.
 */
#include "data/stores/DataAppRequest.h"

#include "data/stores/StoredMapBodies.h"

template class StoredMap<std::string, std::shared_ptr<ModelAppRequestData>>;
