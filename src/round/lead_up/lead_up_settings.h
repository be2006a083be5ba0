#pragma once

#include "engine/scene/template.h"
#include "round/lead_up/lead_up_view.h"

namespace velmora
{
// assets/settings/level/lead_up.json
struct LeadUpSettings
{
    int VisibleAmountOfRows = 7; // so many rows below the character stay in view
    Template<LeadUpView> LeadUpViewTemplate;

    static void Describe(Fields<LeadUpSettings>& fields)
    {
        fields("visibleAmountOfRows", &LeadUpSettings::VisibleAmountOfRows);
        fields("leadUpViewTemplate", &LeadUpSettings::LeadUpViewTemplate);
    }
};
}
