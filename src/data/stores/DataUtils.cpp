/*
 * Hands an exception's message alone to the crash reports, then logs it with the data type in
 * front.
 */
#include "data/stores/DataUtils.h"

#include "engine/base/Log.h"
#include "services/CrashReports.h"

void DataUtils::LogException(const std::string& dataType, const std::exception& exception) {
    services::CrashReports::Instance().Report(exception.what());
    Log::Error(dataType + " : " + exception.what());
}
