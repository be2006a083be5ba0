#pragma once

#include "engine/data/merge.h"
#include "engine/tasks/task.h"
#include "foundation/http/i_online_service.h"

#include <optional>
#include <string>

namespace velmora
{
// JSON documents in the cloud, each of which belongs to the account that it is named after. Requests that fail are told
// to everybody (OnRequestFailed) before whoever asked gets the error.
class IDatabase : public virtual IOnlineService
{
public:
    // In place of a member that is to go.
    virtual const Json& FieldValueDelete() const { return DeletedMember; }

    virtual Task<> SetAsync(std::string collectionName, std::string documentName, Json documentData,
                            CancellationToken token, bool showNetworkIssuesErrorOnFail) = 0;
    // What isn't in the data stays as it is.
    virtual Task<> UpdateAsync(std::string collectionName, std::string documentName, Json documentData,
                               CancellationToken token, bool showNetworkIssuesErrorOnFail) = 0;
    // Nothing when there is no such document.
    virtual Task<std::optional<Json>> GetSnapshotAsync(std::string collectionPath, std::string documentPath,
                                                       CancellationToken token, bool showNetworkIssuesErrorOnFail) = 0;
};
}
