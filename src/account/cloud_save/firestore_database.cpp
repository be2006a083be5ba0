/*
 * Sends document reads and writes to the store once the platform has started. Each public method
 * wraps its store call in a function and hands it to AskAsync, which sets the time limit and
 * reports errors, while SendAsync waits for the platform and then runs the function. Errors reach
 * the caller in the end, cancellation included.
 */
#include "account/cloud_save/firestore_database.h"

#include "account/cloud_save/answer_wait.h"
#include "engine/events/tell.h"

namespace velmora
{
// Only players are impatient. If others were, too, nothing would ever be saved behind a slow network.
template <class T>
Task<T> FirestoreDatabase::AskAsync(std::move_only_function<Task<T>()> request, CancellationToken token,
                                    bool showNetworkIssuesErrorOnFail)
{
    try
    {
        auto answer = SendAsync(std::move(request), std::move(token));
        // The 15 seconds cover the platform's start and the request together. A write that is too
        // late runs on, so it can still arrive after the caller got TimedOut.
        if (showNetworkIssuesErrorOnFail)
            answer = AnswerWithin(std::move(answer));
        co_return co_await std::move(answer);
    }
    catch (const OperationCancelled&)
    {
        // Cancelling is no failure of the database, so listeners aren't told.
        throw;
    }
    catch (...)
    {
        Tell("The database fails", OnRequestFailed, std::current_exception(), showNetworkIssuesErrorOnFail);
        throw;
    }
}

template <class T>
Task<T> FirestoreDatabase::SendAsync(std::move_only_function<Task<T>()> request, CancellationToken token)
{
    // The token ends only this wait. Once the request has begun, cancelling no longer reaches it.
    co_await _initializer.WaitInitialisedAsync(std::move(token));
    co_return co_await request();
}

Task<> FirestoreDatabase::SetAsync(std::string collectionName, std::string documentName, Json documentData,
                                   CancellationToken token, bool showNetworkIssuesErrorOnFail)
{
    // Captured by value, since this method returns before the request is done, and its parameters
    // are gone by then.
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
    return AskAsync<std::optional<Json>>([=, this] { return _store.ReadAsync(collectionPath, documentPath); },
                                         std::move(token), showNetworkIssuesErrorOnFail);
}
}
