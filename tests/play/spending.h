#pragma once

#include "tests/play/player.h"

#include <map>
#include <random>

namespace velmora
{
// What a player does with their coins, boosters and tickets.
class Spending
{
public:
    // They pay for something only with what they have beyond `savedCoins`.
    Spending(int savedCoins, unsigned seed)
        : _savedCoins(savedCoins)
        , _chances(seed)
    {
    }

    bool CanPay(Player& player, int coins);
    // In a level, until one helps; who saves nothing takes one more. They buy the kind that they want when they can, or
    // else take another.
    bool TryBoosters(Player& player, int most);
    // "Out of moves!" False when they give up.
    bool BuyMoves(Player& player);
    // In the lobby: the dearest tournament that they can pay. False when there is none.
    bool EnterTournament(Player& player);
    // Where points are all: about as many as its stars cost.
    void MakePoints(Player& player);
    bool TossCoin() { return std::bernoulli_distribution(0.5)(_chances); }

private:
    bool UseBooster(Player& player);

    int _savedCoins;
    std::mt19937 _chances;
};

// Coins got and spent since it was read last, by what for.
class CoinsBook
{
public:
    std::map<std::string, int> Read();

private:
    std::size_t _read = 0;
};
}
