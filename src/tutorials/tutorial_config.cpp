/*
 * Turns a tutorial's settings into condition and step objects. Each entry is an object with a
 * single member, whose name picks a registered maker and whose value fills the part it makes. A
 * malformed entry, an unregistered name or a missing tutorial throws, so callers never get a
 * half-read one.
 */
#include "tutorials/tutorial_config.h"

namespace velmora
{
namespace
{
template <class Part>
void ReadPart(const FieldValue& value, std::shared_ptr<Part>& part)
{
    auto& members = value.Value().AsMembers();
    // The name is the only sign of the type, so both {} and an entry with two names are refused.
    if (members.size() != 1)
        throw JsonError("expected one name with its fields");
    auto& [name, fields] = *members.begin();
    auto known = Part::Known().find(name);
    if (known == Part::Known().end())
        throw JsonError("a tutorial knows no \"" + std::string(name) + "\"");
    // The map holds makers, not parts, so two steps of the same name each get fields of their own.
    part = known->second();
    detail::NoReferences linker;
    part->Read(FieldValue(fields, linker));
}
}

void ReadField(const FieldValue& value, std::shared_ptr<BaseCondition>& field)
{
    ReadPart(value, field);
}

void ReadField(const FieldValue& value, std::shared_ptr<BaseTutorialStep>& field)
{
    ReadPart(value, field);
}

void TutorialConfig::Describe(Fields<TutorialConfig>& fields)
{
    fields("conditions", &TutorialConfig::Conditions);
    fields("steps", &TutorialConfig::TutorialSteps);
    fields("feature", &TutorialConfig::FeatureType);
}

std::shared_ptr<const TutorialConfig> FindTutorial(const std::string& name)
{
    if (auto tutorial = FindSettings<TutorialConfig>("tutorials/" + name))
        return tutorial;
    throw std::invalid_argument("There is no tutorial \"" + name + "\"");
}
}
