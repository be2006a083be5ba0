#pragma once

#include "engine/container/container.h"
#include "engine/container/lifecycle.h"
#include "engine/scene/fields.h"
#include "engine/scene/template.h"
#include "tutorials/tutorial_step.h"

#include <string>
#include <vector>

namespace velmora
{
// What one step of a level's lesson shows. All steps that a level lists are numbered together.
struct TutorialStepEntry
{
    velmora::TutorialStep TutorialStep = velmora::TutorialStep::None;
    int SubStepIdx = 0;
    Template<> SceneObject; // the popup's picture
    std::string TitleText;
    std::string TutorialText;
    Vec2Int TapGridPosition;
    bool IsIntroPopup = false; // read before the level begins, and never again

    static void Describe(Fields<TutorialStepEntry>& fields);
};

class ITutorialResources
{
public:
    virtual ~ITutorialResources() = default;
    virtual std::vector<TutorialStepEntry> FindEntries(TutorialStep step) const = 0;
};

// A list of entries as designers write it: assets/settings/level/tutorials.json has those of all levels.
class TutorialResources : public ITutorialResources
{
public:
    static void Describe(Fields<TutorialResources>& fields);

    const std::vector<TutorialStepEntry>& TutorialStepEntries() const { return _entries; }
    // In the order of their numbers.
    std::vector<TutorialStepEntry> FindEntries(TutorialStep step) const override;

private:
    std::vector<TutorialStepEntry> _entries;
};

// How to aim may be told differently to different players; the rest is the same for all.
enum class TutorialResourceInjectId : int
{
    AbRelated = 0,
    AbIndependent = 1
};

// Both lists as one, how to aim first.
class TutorialStepEntryProvider : public ITutorialResources, public IInitializable
{
public:
    TutorialStepEntryProvider(WithId<const TutorialResources&, TutorialResourceInjectId::AbRelated> abRelated,
                              WithId<const TutorialResources&, TutorialResourceInjectId::AbIndependent> abIndependent)
        : _abRelated(abRelated)
        , _abIndependent(abIndependent)
    {
    }

    void Initialize() override;
    std::vector<TutorialStepEntry> FindEntries(TutorialStep step) const override;

private:
    const TutorialResources& _abRelated;
    const TutorialResources& _abIndependent;
    std::vector<TutorialStepEntry> _tutorialStepEntries;
};
}
