#pragma once

#include "engine/container/container.h"
#include "engine/events/event.h"
#include "engine/scene/settings.h"
#include "engine/tasks/task.h"
#include "foundation/features/feature_type.h"

#include <map>

namespace velmora
{
// Watches over one condition of a tutorial.
class IConditionController
{
public:
    virtual ~IConditionController() = default;
    virtual bool IsConditionReached() const = 0;
    Event<> ConditionStateChanged; // or may have
};

// Shows one step of a tutorial. It is made long before its turn comes, which may be never, and takes away all that it
// has put on the screen.
class ITutorialStepPresenter
{
public:
    virtual ~ITutorialStepPresenter() = default;
    // Ends when the step is over. An error ends the tutorial, which comes again in a later visit.
    virtual Task<> PresentAsync(CancellationToken token) = 0;
};

// One condition or step of a tutorial's file, as {"RequireStarsCountCondition": {"starsCount": 1}}. It makes the
// object that does the work, which is handed what the file says.
template <class Worker>
class TutorialPart
{
public:
    virtual ~TutorialPart() = default;
    virtual void Read(const FieldValue& fields) = 0;
    virtual std::shared_ptr<Worker> Create(Container& container) const = 0;

    using Maker = std::function<std::shared_ptr<TutorialPart>()>;
    // Only what is registered here can be named in a file.
    static std::map<std::string, Maker, std::less<>>& Known()
    {
        static std::map<std::string, Maker, std::less<>> known;
        return known;
    }
};
using BaseCondition = TutorialPart<IConditionController>;
using BaseTutorialStep = TutorialPart<ITutorialStepPresenter>;

// What the file says about one part.
template <class Record>
struct TutorialPartRecord
{
    Record record;
};

// In the worker's .cpp file:
//     const RegisterTutorialPart<RequireStarsCountCondition, RequireStarsCountConditionController>
//         RequireStarsCountConditionRegistered;
template <class Record, class Worker>
class RegisterTutorialPart
{
public:
    RegisterTutorialPart() { Register<>(); }

private:
    template <class Base>
    struct Part : TutorialPart<Base>, TutorialPartRecord<Record>
    {
        void Read(const FieldValue& fields) override { fields.Read(this->record); }
        std::shared_ptr<Base> Create(Container& container) const override
        {
            if constexpr (std::is_empty_v<Record>)
                return container.Instantiate<Worker>();
            else
                return container.Instantiate<Worker>(this->record);
        }
    };
    template <class Base = std::conditional_t<std::derived_from<Worker, IConditionController>, IConditionController,
                                              ITutorialStepPresenter>>
    static void Register()
    {
        TutorialPart<Base>::Known()[std::string(TypeName<Record>())] = [] { return std::make_shared<Part<Base>>(); };
    }
};

void ReadField(const FieldValue& value, std::shared_ptr<BaseCondition>& field);
void ReadField(const FieldValue& value, std::shared_ptr<BaseTutorialStep>& field);

// A tutorial: assets/settings/tutorials/NAME.json. What was executed is remembered under its name.
struct TutorialConfig
{
    std::vector<std::shared_ptr<BaseCondition>> Conditions;
    std::vector<std::shared_ptr<BaseTutorialStep>> TutorialSteps;
    velmora::FeatureType FeatureType = velmora::FeatureType::None; // without it there is nothing to show

    static void Describe(Fields<TutorialConfig>& fields);
};

std::shared_ptr<const TutorialConfig> FindTutorial(const std::string& name);
}
