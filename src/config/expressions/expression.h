#pragma once

#include "game.h"

#include <memory>
#include <string>
#include <string_view>

namespace velmora
{
// A condition on a number, as configuration cells write it: "1-10;/20" holds for 1 to 10 and for every multiple
// of 20, "1-100&/2" for the even numbers up to 100.
class IExpression
{
public:
    virtual ~IExpression() = default;
    virtual bool Match(float value) const = 0;
    virtual std::string ToString() const = 0;
};

using ExpressionPtr = std::shared_ptr<const IExpression>;

struct ExpressionsSerializer
{
    // Nothing written matches everything. A cell that can't be read is logged and matches nothing, so that its row
    // applies to nobody.
    static ExpressionPtr Deserialize(std::string_view data);
    static std::string Serialize(const ExpressionPtr& expression) { return expression ? expression->ToString() : ""; }
};
}
