#pragma once

#include "game.h"

#include <string>
#include <vector>

namespace velmora
{
// Gives a window another name in reports than its own.
class IBiIdProvider
{
public:
    virtual ~IBiIdProvider() = default;
    virtual bool IsApplicable(const std::string& windowId) const = 0;
    virtual std::string GetBiId(const std::string& windowId) const = 0;
};

// For all windows, their own name.
class SimpleBiIdProvider : public IBiIdProvider
{
public:
    bool IsApplicable(const std::string&) const override { return true; }
    std::string GetBiId(const std::string& windowId) const override { return windowId; }
};

// What a window is called in reports: its own name, unless a feature that is registered here has another for it.
class BiIdProvider
{
public:
    void RegisterProviderDecorator(IBiIdProvider& decorator);
    void UnregisterProviderDecorator(IBiIdProvider& decorator);
    std::string GetBiId(const std::string& windowId) const;

private:
    std::vector<IBiIdProvider*> _decorators;
};

struct BiIds
{
    static constexpr const char* CollectionStepsPopup = "CollectionStepsPopup";
    static constexpr const char* RedCollectionStepsPopup = "VezeCrush";
};
}
