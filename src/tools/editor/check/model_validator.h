#pragma once

#include "engine/container/container.h"
#include "tools/editor/model/bubble_editor_model.h"

namespace velmora
{
// One rule of good levels.
class IRuleChecker
{
public:
    virtual ~IRuleChecker() = default;
    // What is wrong, in words for the maker of the level; nothing when all is well.
    virtual std::optional<std::string> Check(const BubbleEditorModel& model) const = 0;
};

// Nobody plays or saves a level that breaks a rule.
class ModelValidator
{
public:
    ModelValidator(const BubbleEditorModel& model, All<IRuleChecker> rules)
        : _model(model)
        , _rules(std::move(rules))
    {
    }

    Event<const std::string&> ValidationFailed; // for each broken rule

    // What is wrong, rule by rule.
    std::vector<std::string> FindFaults() const;
    bool Check();
    void CheckAndRunIfSuccess(const std::function<void()>& action);

private:
    const BubbleEditorModel& _model;
    All<IRuleChecker> _rules;
};

// The order in which they are told.
void InstallValidator(Container& container);
}
