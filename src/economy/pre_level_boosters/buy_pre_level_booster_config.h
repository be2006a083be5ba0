/*
 * Looks up what a pack of boosters costs and holds, reading the settings afresh at each call.
 */
#pragma once

#include "config/common/common_remote_config.h"
#include "economy/goods/goods_type.h"
#include "engine/base/enum_names.h"

namespace velmora
{
// So many boosters for so many coins.
struct PreLevelBoosterPack
{
    int Price = 0;
    int Amount = 0;
};

class BuyPreLevelBoosterConfig
{
public:
    explicit BuyPreLevelBoosterConfig(const ICommonRemoteConfig& settings)
        : _settings(settings)
    {
    }

    // What the settings don't name is 0.
    PreLevelBoosterPack GetBoosterEntry(PreLevelBooster booster) const
    {
        // The enum's name is part of both keys: ExtraSwap reads "ExtraSwapCoinsPrice" and
        // "ExtraSwapAmount". Renaming the value in code means renaming the settings too.
        std::string name(EnumName(booster));
        return {_settings.GetValue(name + "CoinsPrice", 0, true), _settings.GetValue(name + "Amount", 0, true)};
    }

private:
    const ICommonRemoteConfig& _settings;
};
}
