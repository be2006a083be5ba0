/*
 * An IDatabase that keeps nothing, so that tests can build a UserService: writes are dropped and
 * end as done, a snapshot is reported as absent.
 */
#pragma once

#include "account/cloud_save/user_service.h"

namespace velmora
{
// For players whose record stays where it is.
struct NoCloud : IDatabase
{
    Task<> SetAsync(std::string, std::string, Json, CancellationToken, bool) override { return DoneTask(); }
    Task<> UpdateAsync(std::string, std::string, Json, CancellationToken, bool) override { return DoneTask(); }
    Task<std::optional<Json>> GetSnapshotAsync(std::string, std::string, CancellationToken, bool) override
    {
        co_return std::nullopt;
    }
};
}
