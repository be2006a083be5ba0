/*
 * Chooses one of five jar pictures by how full the jar is.
 */
#include "offers/piggy_bank/piggy_bank_jar.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<PiggyBankJar> PiggyBankJarRegistered;

// assets/sprites/piggy_bank/jar_0.svg is empty, and only the last one is full.
constexpr std::int64_t FullLook = 4;
}

void PiggyBankJar::Describe(Fields<PiggyBankJar>& fields)
{
    fields("image", &PiggyBankJar::_image);
}

void PiggyBankJar::Fill(int coins, int maxCoins)
{
    // With a maximum of 1000, 1 coin gives look 1, 500 give 1 + 1500 / 1000 = 2, and 999 give 3.
    // Look 4 needs exactly 1000.
    std::int64_t look = 0;
    if (coins == maxCoins)
        look = FullLook;
    else if (coins > 0)
        look = std::min(1 + (FullLook - 1) * coins / std::max(maxCoins, 1), FullLook - 1);
    _image->SetSprite(Sprite(fmt::format("piggy_bank/jar_{}", look)));
}
}
