#pragma once

#include "engine/widgets/image.h"
#include "game.h"

namespace velmora
{
// The jar as players see it, through its glass: from empty to full.
class PiggyBankJar : public Component
{
public:
    static void Describe(Fields<PiggyBankJar>& fields);

    void Fill(int coins, int maxCoins);

private:
    Ref<Image> _image;
};
}
