/*
 * Names the settings' fields for loading and picks the view for a change of scene, falling back to
 * the default.
 */
#include "ui/loading/loading_view_config.h"

namespace velmora
{
void LoadingViewConfigEntry::Describe(Fields<LoadingViewConfigEntry>& fields)
{
    fields("view", &LoadingViewConfigEntry::ViewTemplate);
    fields("from", &LoadingViewConfigEntry::TransitionFrom)("to", &LoadingViewConfigEntry::TransitionTo);
}

void LoadingViewConfig::Describe(Fields<LoadingViewConfig>& fields)
{
    fields("default", &LoadingViewConfig::DefaultViewTemplate);
    fields("transitions", &LoadingViewConfig::Entries);
}

const Template<BaseLoadingView>& LoadingViewConfig::GetLoadingViewTemplate(std::string_view transitionFrom,
                                                                           std::string_view transitionTo) const
{
    // Both names must match exactly, and the first such entry wins over later duplicates. The
    // result is a reference into this config, so it must not outlive it or a change of Entries.
    for (auto& entry : Entries)
        if (entry.TransitionFrom == transitionFrom && entry.TransitionTo == transitionTo)
            return entry.ViewTemplate;
    return DefaultViewTemplate;
}
}
