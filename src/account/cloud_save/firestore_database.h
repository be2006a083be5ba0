/*
 * Declares the database that keeps its documents in the document store and starts no request
 * before the platform is ready. The three overrides differ only in the store call they pass on;
 * waiting, time limit and error reports are shared by two private templates.
 */
#pragma once

#include "account/cloud_platform/firebase_initializer.h"
#include "account/cloud_save/i_database.h"
#include "services/document_store.h"

namespace velmora
{
class FirestoreDatabase : public IDatabase
{
public:
    FirestoreDatabase(IFirebaseInitializer& initializer, services::DocumentStore& store)
        : _initializer(initializer)
        , _store(store)
    {
    }
    Task<> SetAsync(std::string collectionName, std::string documentName, Json documentData, CancellationToken token,
                    bool showNetworkIssuesErrorOnFail) override;
    Task<> UpdateAsync(std::string collectionName, std::string documentName, Json documentData, CancellationToken token,
                       bool showNetworkIssuesErrorOnFail) override;
    Task<std::optional<Json>> GetSnapshotAsync(std::string collectionPath, std::string documentPath,
                                               CancellationToken token, bool showNetworkIssuesErrorOnFail) override;

private:
    /* Defined in the .cpp file, which is enough as long as only the methods there use these
       templates. */
    template <class T>
    Task<T> AskAsync(std::move_only_function<Task<T>()> request, CancellationToken token,
                     bool showNetworkIssuesErrorOnFail);
    template <class T>
    Task<T> SendAsync(std::move_only_function<Task<T>()> request, CancellationToken token);

    /* Neither is owned here: both must outlive the database and the requests still running. */
    IFirebaseInitializer& _initializer;
    services::DocumentStore& _store;
};
}
