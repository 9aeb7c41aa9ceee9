/*
 * Reads three numbers between commas into a Vec3, or throws with the whole input in the message.
 */
#include "framework/util/Vectors.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "framework/core/ExceptionMan.h"

Vec3 Korvane::Utilities::StringToVector3(std::string_view sVector) {
    const std::string_view inner =
        sVector.starts_with('(') && sVector.ends_with(')') ? sVector.substr(1, sVector.size() - 2) : sVector;
    const std::vector<std::string_view> parts = Split(inner, ',');
    Vec3 vector;
    // The count is checked first, so that the three parts exist when they are read.
    if (parts.size() != 3 || !Culture::Number(parts[0], vector.x) || !Culture::Number(parts[1], vector.y) ||
        !Culture::Number(parts[2], vector.z))
        throw GlobalKorvanes::ExceptionMan::GetException({"This is not a Vector3 string: " + std::string(sVector)});
    return vector;
}
