#pragma once

#include "tests/play/player.h"

namespace velmora
{
// A test's member before its player, to whom all offers are made.
struct Customer
{
    Customer()
    {
        Player::Events = {FeatureType::PersonalOffer};
        Player::Features = {FeatureType::PersonalOffer, FeatureType::PiggyBank};
    }
    ~Customer() { Player::Features = Player::Events = {}; }
};
}
