#pragma once

#include "engine/scene/template.h"
#include "ui/loading/loading_view.h"

#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
struct LoadingViewConfigEntry
{
    Template<BaseLoadingView> ViewTemplate;
    std::string TransitionFrom; // a scene's name
    std::string TransitionTo;

    static void Describe(Fields<LoadingViewConfigEntry>& fields);
};

// What the player sees on the way from one scene to another, as assets/settings/loading_views.json says.
struct LoadingViewConfig
{
    Template<BaseLoadingView> DefaultViewTemplate;
    std::vector<LoadingViewConfigEntry> Entries;

    static void Describe(Fields<LoadingViewConfig>& fields);
    const Template<BaseLoadingView>& GetLoadingViewTemplate(std::string_view transitionFrom,
                                                            std::string_view transitionTo) const;
};
}
