/*
 * Gives the label its term at start, with the listed parameters.
 */
#include "content/localisation/I18nText.h"

#include "framework/text/I18nManager.h"

ENGINE_COMPONENT(I18nText);

void I18nText::OnStart() { I18nExtension::SetTextI18n(*label, key, ListToDict(i18n_params)); }
