/*
 * Tests signing in below the windows, with the real authentication service on top of accounts kept
 * in a temporary folder. The fixture is itself the sign-in provider: a test puts a credential into
 * it, and the service asks for that. The service's events are noted as words in a diary, so one
 * comparison checks which came and in what order. Tasks move on only while frames are played,
 * which Ended does until they are over.
 */
#include "account/auth/apple_sign_in_provider.h"
#include "account/auth/auth_model.h"
#include "account/auth/firebase_auth_service.h"
#include "account/auth/google_sign_in_provider.h"
#include "account/auth/random_string_generator.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/tasks/waits.h"
#include "services/cloud_platform.h"
#include "tests/engine/log_notes.h"
#include "tests/engine/play_until.h"
#include "tests/engine/temporary_folder.h"

#include <gmock/gmock.h>

#include <chrono>
#include <set>

namespace velmora
{
namespace
{
using services::AccountError;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class Signing : public testing::Test, public ISignInProvider
{
protected:
    Signing()
    {
        initializer.Initialize();
        auth.Initialize();
        // The diary's address serves as the key of the listeners. A word is added for each event,
        // so "in yes " means that somebody signed in and then the provider was connected.
        auth.UserSignedIn.Add(&diary, [this] { diary += "in "; });
        auth.UserSignedOut.Add(&diary, [this] { diary += "out "; });
        auth.ConnectingProvider.Add(&diary, [this] { diary += "connecting "; });
        auth.ProviderConnected.Add(&diary, [this](bool isConnected) { diary += isConnected ? "yes " : "no "; });
        auth.OnRequestFailed.Add(&diary, [this](auto&, bool isTold) { diary += isTold ? "told " : "quiet "; });
        // Both companies' dialogs are answered at once with the address in the fixture. An empty
        // optional stands for a dialog that was dismissed.
        for (services::IdentityProvider* provider :
             {static_cast<services::IdentityProvider*>(&google), static_cast<services::IdentityProvider*>(&apple)})
            provider->ask = [this](std::string) -> Task<std::optional<std::string>> { co_return email; };
    }
    // Runs before the members go, so that no wait left over from a test can come back to them.
    ~Signing() override { Waits::CancelAll(); }

    Task<services::Credential> SignInAsync() override
    {
        // Without a credential the player has backed out. The task then ends as cancelled, which
        // the service passes on as such and not as a failure.
        if (!credential)
            throw OperationCancelled();
        co_return *credential;
    }
    void SignOut() override { diary += "forgotten "; }

    // Making a digest takes its own time.
    template <class T>
    static Task<T> Ended(Task<T> task)
    {
        // Real time, since the digest doesn't depend on the frames. After 30 seconds the task is
        // handed back unfinished, so a test fails instead of hanging. The result isn't touched
        // here, and the caller can look at an error or have it thrown.
        auto patience = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!task.IsDone() && std::chrono::steady_clock::now() < patience)
            FrameLoop::Step();
        return task;
    }
    // A cancelled task doesn't count as failed; tests ask for that with IsCancelled.
    static bool Fails(AnyTask task) { return task.IsFaulted() && task.Error(); }
    // Empties the diary as it reads, so each comparison sees only what came since the last one.
    std::string Written() { return std::exchange(diary, ""); }
    static services::Credential Password(const char* email, const char* password)
    {
        return {.provider = "password", .email = email, .password = password};
    }
    std::string Id() const { return auth.CurrentUser() ? auth.CurrentUser()->UserId() : ""; }

    TemporaryFolder folder;
    std::string diary;
    std::string log;
    LogListener listener = NoteLog(log);
    std::optional<services::Credential> credential;
    std::optional<std::string> email = "Ann@velmora.example ";

    // The order matters from here on: the accounts take the folder and both companies, and the
    // service takes the initializer and the accounts, so each has to be made before its user.
    services::CloudFolder cloud{folder.Path() / "cloud"};
    services::GoogleSignIn google;
    services::AppleSignIn apple;
    services::Accounts accounts{cloud, {&google, &apple}, folder.Path() / "signed_in.json"};
    services::CloudPlatform platform;
    FirebaseInitializer initializer{platform};
    FirebaseAuthService auth{initializer, accounts, *this, {}};
};

TEST_F(Signing, AGuestBecomesSomebodyAndIsKnownAgain)
{
    EXPECT_FALSE(auth.IsAuthenticated());
    Ended(auth.SignInAsGuestAsync(true)).Result();
    auto guest = Id();
    // A guest who is already signed in stays the same one. Hence the single "in " for two calls.
    Ended(auth.SignInAsGuestAsync(true)).Result();
    EXPECT_EQ(Id(), guest);
    EXPECT_TRUE(auth.IsAnonymous());
    EXPECT_THAT(auth.Providers(), ElementsAre(AuthProviderType::Guest));
    EXPECT_EQ(Written(), "in ");

    Ended(accounts.CreateUserAsync("Bo@velmora.example", "secret-7")).Result();
    credential = Password(" bo@VELMORA.example", "secret-7");
    Ended(auth.SignInWithProviderAsync()).Result();
    // The provider is told to forget only after it has given its credential; a cancelled attempt
    // writes nothing at all. The guest leaves without an "out ".
    EXPECT_EQ(Written(), "forgotten connecting in yes ");
    EXPECT_NE(Id(), guest);
    EXPECT_TRUE(auth.IsAuthenticatedWithProvider());
    EXPECT_THAT(auth.Providers(), ElementsAre(AuthProviderType::Password));

    // The next start of the game.
    services::Accounts later{cloud, {}, folder.Path() / "signed_in.json"};
    // A second object on the same file stands for the next start and must find who was signed in.
    EXPECT_EQ(later.Current()->id, Id());

    Ended(auth.SignOutAsync()).Result();
    EXPECT_EQ(Written(), "out ");
    EXPECT_FALSE(auth.CurrentUser());
}

TEST_F(Signing, APasswordIsKeptNowhere)
{
    Ended(accounts.CreateUserAsync("bo@velmora.example", "secret-7")).Result();
    for (auto wrong : {"secret-8", ""})
    {
        credential = Password("bo@velmora.example", wrong);
        // A wrong password doesn't throw here: the service logs it and reports it through
        // ProviderConnected, so Result only waits for the end.
        Ended(auth.SignInWithProviderAsync()).Result();
        EXPECT_EQ(Written(), "forgotten connecting no ");
    }
    EXPECT_THAT(log, HasSubstr("SignInWithProviderAsync failed, error=\"The address or the password is wrong\""));
    // Both the right and the wrong password have this word in them, so one search covers the two.
    EXPECT_THAT(log, Not(HasSubstr("secret")));
    EXPECT_THAT(log, Not(HasSubstr("bo@")));
    EXPECT_THAT(ReadText(cloud.path / "accounts.json"), Not(HasSubstr("secret")));
}

TEST_F(Signing, AnAccountNeedsAnAddressAndAPassword)
{
    using enum AccountError::Reason;
    Ended(accounts.CreateUserAsync("bo@velmora.example", "secret-7")).Result();
    struct Case
    {
        const char* email;
        const char* password;
        AccountError::Reason reason;
    };
    // The first address differs from the existing one only in its capitals and must count as the
    // same.
    for (auto& [address, password, reason] : {Case{"BO@velmora.example", "another-one", EmailAlreadyInUse},
                                              {"bo", "secret-7", InvalidEmail},
                                              {"a@b.example?cc=c@d.example", "secret-7", InvalidEmail},
                                              {"a@b@c.example", "secret-7", InvalidEmail},
                                              {"ann@velmora.example", "short", WeakPassword}})
        try
        {
            Ended(accounts.CreateUserAsync(address, password)).Result();
            ADD_FAILURE() << address;
        }
        catch (const AccountError& error)
        {
            EXPECT_EQ(error.reason, reason) << address;
        }
}

TEST_F(Signing, TwoGamesAtOnceMakeOneAccount)
{
    services::Accounts elsewhere{cloud, {}, folder.Path() / "signed_in_elsewhere.json"};
    // Both are begun before either is waited for, and they share the cloud's folder while each has
    // its own file for who is signed in.
    auto first = accounts.CreateUserAsync("bo@velmora.example", "secret-7");
    auto second = elsewhere.CreateUserAsync("bo@velmora.example", "secret-8");
    // The two results must differ, so one of them fails and the other doesn't. Which one it is
    // doesn't matter.
    EXPECT_NE(Fails(Ended(first)), Fails(Ended(second)));
    EXPECT_EQ(Json::Parse(ReadText(cloud.path / "accounts.json"), "").Size(), 1u);
}

TEST_F(Signing, OtherCompaniesVouchForPlayers)
{
    GoogleSignInProvider googleProvider(google, "velmora");
    AppleSignInProvider appleProvider(apple);
    credential = Ended(googleProvider.SignInAsync()).Result();
    Ended(auth.SignInWithProviderAsync()).Result();
    EXPECT_THAT(auth.Providers(), ElementsAre(AuthProviderType::Google));
    EXPECT_EQ(auth.CurrentUser()->Email(), "ann@velmora.example");
    auto first = Id();
    // A token counts once.
    Ended(auth.SignInWithProviderAsync()).Result();
    EXPECT_THAT(Written(), HasSubstr("no "));

    credential = Ended(appleProvider.SignInAsync()).Result();
    // The token was made for the digest of the old nonce. One changed letter gives another digest,
    // so the two no longer belong together.
    credential->rawNonce[0]++;
    Ended(auth.SignInWithProviderAsync()).Result();
    EXPECT_EQ(Id(), first) << "the token was made for somebody else";
    credential = Ended(appleProvider.SignInAsync()).Result();
    Ended(auth.SignInWithProviderAsync()).Result();
    EXPECT_THAT(auth.Providers(), ElementsAre(AuthProviderType::Apple));

    googleProvider.SignOut();
    credential = Ended(googleProvider.SignInAsync()).Result();
    Ended(auth.SignInWithProviderAsync()).Result();
    // The company's word leads back to the account it made before, not to a new one.
    EXPECT_EQ(Id(), first);

    email.reset();
    googleProvider.SignOut();
    // The same dismissal ends in two ways: with Google the task is cancelled, with Apple it fails
    // and the reason is logged.
    EXPECT_TRUE(Ended(googleProvider.SignInAsync()).IsCancelled());
    EXPECT_TRUE(Fails(Ended(appleProvider.SignInAsync())));
    EXPECT_THAT(log, HasSubstr("Apple auth failed: 1001 - The dialog was dismissed"));
}

TEST_F(Signing, WhoChangesTheirMindStaysWhoTheyAre)
{
    Ended(auth.SignInAsGuestAsync(true)).Result();
    Written();
    // The fixture has no credential here, so the provider cancels before anything has changed.
    EXPECT_TRUE(Ended(auth.SignInWithProviderAsync()).IsCancelled());
    EXPECT_EQ(Written(), "");
    EXPECT_TRUE(auth.IsAnonymous());
}

TEST_F(Signing, NeedsTheNetwork)
{
    accounts.switches.isOffline = true;
    // The argument comes back as isTold in OnRequestFailed: true writes "told ", false writes
    // "quiet ".
    EXPECT_TRUE(Fails(Ended(auth.SignInAsGuestAsync(true))));
    EXPECT_TRUE(Fails(Ended(auth.SignInAsGuestAsync(false))));
    EXPECT_EQ(Written(), "told quiet ");

    // Who has waited for long is told so. They are somewhere else when it fails in the end.
    accounts.switches.isSilent = true;
    auto late = auth.SignInAsGuestAsync(true);
    // Small steps, so that the word is seen while the request is still open. When it fails in the
    // end the second report is quiet, and the player isn't told twice.
    PlayUntil([&] { return !diary.empty(); }, 0.01);
    accounts.switches.isSilent = false;
    EXPECT_TRUE(Fails(Ended(late)));
    EXPECT_EQ(Written(), "told quiet ");
    accounts.switches.isOffline = false;

    // Without the platform every wait ends.
    services::CloudPlatform broken;
    broken.switches.fails = true;
    FirebaseInitializer never(broken);
    FirebaseAuthService lost(never, accounts, *this, {});
    lost.OnRequestFailed.Add(&diary, [this](auto&, bool isTold) { diary += isTold ? "told " : "quiet "; });
    lost.Initialize();
    EXPECT_TRUE(Fails(Ended(lost.SignInAsGuestAsync(true))));
    EXPECT_TRUE(Fails(Ended(lost.SignOutAsync())));
    EXPECT_EQ(Written(), "told told ");
    std::string errors;
    auto listener = NoteLog(errors, Severity::Error);
    // Long enough for the service to have noticed that the platform is away. A request after that
    // still fails, but without another entry at the level of errors.
    FrameLoop::Play(40);
    EXPECT_TRUE(Fails(Ended(lost.SignInAsGuestAsync(true))));
    EXPECT_EQ(errors, "") << "that the platform is away is known by now";
    broken.switches.fails = false;
    // The platform works again, and the service has to find that out by itself within this time.
    // It signs nobody in until asked.
    FrameLoop::Play(40);
    EXPECT_FALSE(lost.IsAuthenticated());
    Ended(lost.SignInAsGuestAsync(true)).Result();
    EXPECT_TRUE(lost.IsAuthenticated());
}

TEST(SecretTexts, AreLongAndUnlikeEachOther)
{
    EXPECT_THROW(RandomStringGenerator::GenerateRandomString(0), std::invalid_argument);
    EXPECT_EQ(RandomStringGenerator::GenerateRandomString(1).size(), 1u);
    std::set<char> letters;
    for (int i = 0; i < 200; i++)
    {
        auto text = RandomStringGenerator::GenerateRandomString(32);
        EXPECT_EQ(text.size(), 32u);
        letters.insert(text.begin(), text.end());
    }
    // 200 texts of 32 make 6400 letters, about 100 for each of the 64 in the alphabet. One that
    // never turns up would mean it can't be drawn.
    EXPECT_EQ(letters.size(), 64u);
    // The well-known SHA-256 digest of "abc", as 64 hexadecimal digits in small letters.
    EXPECT_EQ(RandomStringGenerator::GenerateSHA256NonceFromRawNonce("abc"),
              "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}
}
}
