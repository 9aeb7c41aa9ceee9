#pragma once

#include "data/tables/StoreTables.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// The badge of an offer that is the best, or that most players take.
class PackageBadge final : public Component {
public:
    void Show(STORE_PACKAGE_TYPE kind);

private:
    Child<Image> imgPackType{this, "."};
    Child<Text> txtPackType{this, "txtPackType"};
};
