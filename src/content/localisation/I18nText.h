#pragma once

#include "content/localisation/KeyValueObj.h"
#include "engine/scene/JsonField.h"
#include "engine/ui/Text.h"

/// Gives the label beside it a term whose parameters are listed in the layout.
class I18nText final : public Component {
public:
    void OnStart() override;

private:
    Child<Text> label{this, "."};
    Field<std::string> key{this, "key"};
    Field<std::vector<KeyValueObj>> i18n_params{this, "i18n_params"};
};
