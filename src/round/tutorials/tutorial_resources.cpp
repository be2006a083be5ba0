/*
 * Looks up what a tutorial step shows, either in one designers' list or in two lists joined by the
 * provider. Both ways filter through EntriesOf and return copies; they differ in the order of the
 * result.
 */
#include "round/tutorials/tutorial_resources.h"

#include <algorithm>

namespace velmora
{
namespace
{
std::vector<TutorialStepEntry> EntriesOf(const std::vector<TutorialStepEntry>& entries, TutorialStep step)
{
    std::vector<TutorialStepEntry> found;
    std::ranges::copy_if(entries, std::back_inserter(found), [&](auto& entry) { return entry.TutorialStep == step; });
    return found;
}
}

void TutorialStepEntry::Describe(Fields<TutorialStepEntry>& fields)
{
    fields("step", &TutorialStepEntry::TutorialStep);
    fields("subStep", &TutorialStepEntry::SubStepIdx);
    fields("picture", &TutorialStepEntry::SceneObject);
    fields("title", &TutorialStepEntry::TitleText);
    fields("text", &TutorialStepEntry::TutorialText);
    fields("tapCell", &TutorialStepEntry::TapGridPosition);
    fields("isIntroPopup", &TutorialStepEntry::IsIntroPopup);
}

void TutorialResources::Describe(Fields<TutorialResources>& fields)
{
    fields("entries", &TutorialResources::_entries);
}

std::vector<TutorialStepEntry> TutorialResources::FindEntries(TutorialStep step) const
{
    auto found = EntriesOf(_entries, step);
    // Stable, so entries with the same number keep the order of the list.
    std::ranges::stable_sort(found, {}, &TutorialStepEntry::SubStepIdx);
    return found;
}

void TutorialStepEntryProvider::Initialize()
{
    // Assigned first and appended to afterwards: until this has run, FindEntries returns nothing.
    _tutorialStepEntries = _abRelated.TutorialStepEntries();
    std::ranges::copy(_abIndependent.TutorialStepEntries(), std::back_inserter(_tutorialStepEntries));
}

std::vector<TutorialStepEntry> TutorialStepEntryProvider::FindEntries(TutorialStep step) const
{
    // Not sorted by number: an aiming entry numbered 5 comes before another one numbered 1.
    return EntriesOf(_tutorialStepEntries, step);
}
}
