/*
 * Holds a number behind a flag that Init sets. The key has to be set before GetData is called,
 * since that looks up the stored value by it.
 */
#include "devtools/tuning/ReferenceVariable.h"

#include "devtools/tuning/VariablesMan.h"
#include "framework/core/ExceptionMan.h"

void ReferenceVariable::Init(const std::string& name) {
    key = name;
    inited = true;
    VariablesMan::GetData(*this);
}

void ReferenceVariable::CheckInited() const {
    if (!inited) throw GlobalKorvanes::ExceptionMan::GetException({"not inited yet, key: " + key});
}

float ReferenceVariable::GetFloat() const {
    CheckInited();
    return current;
}

void ReferenceVariable::Set(float value) {
    CheckInited();
    current = value;
}
