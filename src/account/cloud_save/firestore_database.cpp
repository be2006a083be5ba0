#include "account/cloud_save/firestore_database.h"

#include "account/cloud_save/answer_wait.h"
#include "engine/events/tell.h"

namespace velmora
{
template <class T>
Task<T> FirestoreDatabase::AskAsync(std::move_only_function<Task<T>()> request, CancellationToken token,
                                    bool showNetworkIssuesErrorOnFail)
{
    try
    {
        co_await _initializer.WaitInitialisedAsync(std::move(token));
        co_return co_await request();
    }
    catch (const OperationCancelled&)
    {
        throw;
    }
    catch (...)
    {
        Tell("The database fails", OnRequestFailed, std::current_exception(), showNetworkIssuesErrorOnFail);
        throw;
    }
}

Task<> FirestoreDatabase::SetAsync(std::string collectionName, std::string documentName, Json documentData,
                                   CancellationToken token, bool showNetworkIssuesErrorOnFail)
{
    return AskAsync<void>([=, this] { return _store.WriteAsync(collectionName, documentName, documentData); },
                          std::move(token), showNetworkIssuesErrorOnFail);
}

Task<> FirestoreDatabase::UpdateAsync(std::string collectionName, std::string documentName, Json documentData,
                                      CancellationToken token, bool showNetworkIssuesErrorOnFail)
{
    return AskAsync<void>([=, this] { return _store.UpdateAsync(collectionName, documentName, documentData); },
                          std::move(token), showNetworkIssuesErrorOnFail);
}

Task<std::optional<Json>> FirestoreDatabase::GetSnapshotAsync(std::string collectionPath, std::string documentPath,
                                                              CancellationToken token,
                                                              bool showNetworkIssuesErrorOnFail)
{
    return AskAsync<std::optional<Json>>(
        [=, this] { return AnswerWithin(_store.ReadAsync(collectionPath, documentPath), SecondsToRead); },
        std::move(token), showNetworkIssuesErrorOnFail);
}
}
