/*
 * Steps through DEFAULT_TIME_RETRY and stays at its end: 5, 7, 10, 14, 14.
 */
#include "backend/client/RetryWait.h"

#include "backend/client/APIConstants.h"

double RetryWait::Next() {
    const std::vector<float>& waits = *APIConstants::DEFAULT_TIME_RETRY;
    return waits[std::min(times++, waits.size() - 1)];
}
