/*
 * Runs the rules in their given order and gathers the faults without stopping at the first; Check
 * also fires ValidationFailed for each, and CheckAndRunIfSuccess runs its action only when there
 * were none.
 */
#include "tools/editor/check/model_validator.h"

namespace velmora
{
std::vector<std::string> ModelValidator::FindFaults() const
{
    std::vector<std::string> faults;
    for (auto* rule : _rules)
        if (auto fault = rule->Check(_model))
            faults.push_back(std::move(*fault));
    return faults;
}

bool ModelValidator::Check()
{
    auto faults = FindFaults();
    for (auto& fault : faults)
        ValidationFailed(fault);
    return faults.empty();
}

void ModelValidator::CheckAndRunIfSuccess(const std::function<void()>& action)
{
    if (Check())
        action();
}
}
