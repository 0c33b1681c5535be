/*
 * Plays the part of the account server, with all accounts in one JSON file and the session token
 * in the preferences. Requests first make a trip over the local network, then load the whole list,
 * and save it again if they changed it. Signing in goes through requestToEnter(), which refuses if
 * a player is signed in; work on the player's own account goes through requestOwnAccount(), which
 * refuses if none is. open() starts a new session and enter() makes the account the current one.
 * Load only after the trip, because another task may have saved the file during the wait.
 */
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/LocalState.h"
#include "Platform/Local/Makers.h"

#include <QPasswordDigestor>
#include <QRandomGenerator>

#include <algorithm>

namespace Pelmora::Platform::Local {

namespace {

// One entry of the saved file. Tokens and passwords are kept only as hashes. An empty username
// means that the account has no password either.
struct Account
{
    QString playerId;
    QString playerName;
    QString username;
    QString salt;
    QString passwordHash;
    QStringList sessionHashes;               // of all valid session tokens, least recently used first
    OrderedMap<QString, QString> identities; // ids by provider
    FIELDS(playerId, playerName, username, salt, passwordHash, sessionHashes, identities)
};
using AccountList = std::vector<Account>;

// Ids and tokens must not be guessable, so don't use the game's random numbers for them.
QString secret()
{
    // Five words of 4 bytes give 20 random bytes, so the text has 40 hex digits.
    quint32 words[5];
    QRandomGenerator::system()->fillRange(words);
    return QString::fromLatin1(QByteArray(reinterpret_cast<const char *>(words), sizeof words).toHex());
}

Account newAccount()
{
    Account account;
    account.playerId = secret();
    return account;
}

QString passwordHash(const QString &password, const QString &salt)
{
    // Changing the rounds, the hash or the 32 bytes makes every saved password fail, because
    // signIn() repeats this calculation and compares the texts.
    constexpr int rounds = 10'000;
    return QString::fromLatin1(
        QPasswordDigestor::deriveKeyPbkdf2(QCryptographicHash::Sha256, password.toUtf8(), salt.toLatin1(), rounds, 32)
            .toHex());
}

QString providerName(IdentityProvider provider)
{
    // Indexed by the enum's number, so keep the order of IdentityProvider. The names are also keys
    // in the saved file: renaming one would lose the links made with it.
    constexpr const char *names[] = {"Facebook", "GooglePlayGames", "Apple"};
    return QString::fromLatin1(names[int(provider)]);
}

// Stands in for the provider's user id. The account is found again only if the same token is given
// again.
QString identityId(const QString &token)
{
    return contentHash(token.toUtf8()).left(20);
}

// Returns null if nothing matches. The pointer leads into the list, so adding an account may make
// it invalid.
template<typename Matches>
Account *find(AccountList &accounts, Matches matches)
{
    const auto found = std::find_if(accounts.begin(), accounts.end(), matches);
    return found == accounts.end() ? nullptr : &*found;
}

QString madeUpName()
{
    // Gives names such as CalmOtter4821. The 8 in the calls below is the length of both lists, so
    // change them together.
    constexpr const char *first[] = {"Brave", "Bright", "Calm", "Clever", "Gentle", "Happy", "Lucky", "Swift"};
    constexpr const char *second[] = {"Badger", "Falcon", "Heron", "Lynx", "Otter", "Panda", "Robin", "Turtle"};
    return QString::fromLatin1(first[randomInt(0, 8)]) + QString::fromLatin1(second[randomInt(0, 8)]) +
           QString::number(randomInt(1000, 10'000));
}

class LocalAccounts : public Accounts
{
public:
    explicit LocalAccounts(SharedSession session) : m_session(std::move(session)) {}

    bool isSignedIn() const override { return m_session->isSignedIn(); }
    // Still returns the last player after signOut(), unlike the id in the session. Empty until the
    // first sign-in of this run.
    QString playerId() const override { return m_lastPlayerId; }

    Task<Answer<>> signInAnonymously() override
    {
        const Answer<> trip = co_await requestToEnter("signInAnonymously");
        if (!trip)
            co_return trip;
        AccountList accounts = load();
        // The file has only hashes of the tokens, so hash the saved token before looking for it.
        const QString remembered = contentHash(Preferences::instance().getText(sessionTokenKey()).toUtf8());
        Account *account = find(accounts, [&](const Account &each) { return each.sessionHashes.contains(remembered); });
        if (account) {
            // Moves this session to the end, as open() drops sessions from the front: with b
            // remembered, [a, b, c] becomes [a, c, b].
            if (account->sessionHashes.last() != remembered) {
                account->sessionHashes.removeOne(remembered);
                account->sessionHashes.append(remembered);
                save(accounts); // if this fails, the session is still valid
            }
            // The saved token stays in use, so this doesn't need open(), which would make another
            // one.
            enter(*account);
            co_return Answer<>();
        }
        // Without a known session, the player gets a new, empty account.
        accounts.push_back(newAccount());
        co_return open(accounts, accounts.back());
    }

    Task<Answer<>> signUp(QString username, QString password) override
    {
        const Answer<> trip = co_await requestToEnter("signUp");
        if (!trip)
            co_return trip;
        AccountList accounts = load();
        Account account = newAccount();
        // The account joins the list only after this succeeds, so a refused username leaves
        // nothing behind.
        const Answer<> given = giveCredentials(accounts, account, username, password);
        if (!given)
            co_return given;
        accounts.push_back(account);
        co_return open(accounts, accounts.back());
    }

    Task<Answer<>> signIn(QString username, QString password) override
    {
        const Answer<> trip = co_await requestToEnter("signIn");
        if (!trip)
            co_return trip;
        AccountList accounts = load();
        // Accounts without credentials have an empty username. Without the first check, an empty
        // input would find one of them.
        Account *account =
            find(accounts, [&](const Account &each) { return !username.isEmpty() && each.username == username; });
        // Both cases give the same answer, so the caller can't tell whether the username exists.
        if (!account || passwordHash(password, account->salt) != account->passwordHash)
            co_return Failure{Failure::Kind::Service, QStringLiteral("Wrong username or password"), WrongCredentials};
        co_return open(accounts, *account);
    }

    Task<Answer<>> addCredentials(QString username, QString password) override
    {
        Answer<OwnAccount> own = co_await requestOwnAccount("addCredentials");
        if (!own)
            co_return own.failure;
        // A reference into the list in `own`, so the changes made through it are what save()
        // writes.
        Account &account = own.value.account();
        const Answer<> given = giveCredentials(own.value.accounts, account, username, password);
        if (!given)
            co_return given;
        co_return save(own.value.accounts);
    }

    Task<Answer<>> link(IdentityProvider provider, QString token) override
    {
        Answer<OwnAccount> own = co_await requestOwnAccount("link");
        if (!own)
            co_return own.failure;
        Account &account = own.value.account();
        // All empty tokens would give the same id, and so lead different players to the same
        // account.
        if (token.isEmpty())
            co_return Failure{Failure::Kind::Validation, QStringLiteral("The identity has no token")};
        const Account *owner = ownerOf(own.value.accounts, provider, token);
        // Comparing addresses works because both pointers lead into the same list. Linking the
        // same identity again is not an error. The code 1 distinguishes this from a taken
        // username, which has 2.
        if (owner && owner != &account)
            co_return Failure{Failure::Kind::AlreadyLinked, QStringLiteral("Linked with another account"), 1};
        account.identities.insert(providerName(provider), identityId(token));
        co_return save(own.value.accounts);
    }

    Task<Answer<>> unlink(IdentityProvider provider) override
    {
        Answer<OwnAccount> own = co_await requestOwnAccount("unlink");
        if (!own)
            co_return own.failure;
        Account &account = own.value.account();
        // Sessions and credentials stay, so the player remains signed in and can come back without
        // this provider.
        account.identities.remove(providerName(provider));
        co_return save(own.value.accounts);
    }

    Task<Answer<>> signIn(IdentityProvider provider, QString token) override
    {
        // Has its own operation name, so that the network can tell it from signing in with a
        // password.
        const Answer<> trip = co_await requestToEnter("signInWithIdentity");
        if (!trip)
            co_return trip;
        if (token.isEmpty())
            co_return Failure{Failure::Kind::Validation, QStringLiteral("The identity has no token")};
        AccountList accounts = load();
        Account *owner = ownerOf(accounts, provider, token);
        if (!owner) {
            accounts.push_back(newAccount());
            // Take the address after adding the account, because the list may move its elements
            // when it grows.
            owner = &accounts.back();
            owner->identities.insert(providerName(provider), identityId(token));
        }
        co_return open(accounts, *owner);
    }

    Task<Answer<AccountInfo>> loadInfo() override
    {
        Answer<OwnAccount> own = co_await requestOwnAccount("loadInfo");
        if (!own)
            co_return own.failure;
        Account &account = own.value.account();
        const auto id = [&](IdentityProvider provider) { return account.identities.value(providerName(provider)); };
        // The values are matched by position, so keep them in the order of AccountInfo's members.
        co_return AccountInfo{account.playerId, id(IdentityProvider::Facebook), id(IdentityProvider::GooglePlayGames),
                              id(IdentityProvider::Apple), account.username};
    }

    Task<Answer<QString>> loadPlayerName() override
    {
        Answer<OwnAccount> own = co_await requestOwnAccount("loadPlayerName");
        if (!own)
            co_return own.failure;
        Account &account = own.value.account();
        // The name is made up on the first request and saved, so that later requests return the
        // same one. If saving fails, the caller gets the failure and not a name that would be
        // different next time.
        if (account.playerName.isEmpty()) {
            account.playerName = madeUpName();
            const Answer<> saved = save(own.value.accounts);
            if (!saved)
                co_return saved.failure;
        }
        co_return account.playerName;
    }

    Task<Answer<QString>> updatePlayerName(QString name) override
    {
        constexpr int longestName = 50;
        Answer<OwnAccount> own = co_await requestOwnAccount("updatePlayerName");
        if (!own)
            co_return own.failure;
        // Clean up before checking the length: "  Calm   Otter " becomes "Calm Otter" and counts
        // as 10. A name of spaces only becomes empty and is refused. The caller gets the cleaned
        // name back.
        name = name.simplified();
        if (name.isEmpty() || name.size() > longestName)
            co_return Failure{Failure::Kind::Validation, QStringLiteral("A name has 1 to 50 characters")};
        own.value.account().playerName = name;
        const Answer<> saved = save(own.value.accounts);
        if (!saved)
            co_return saved.failure;
        co_return name;
    }

    // Keeps the token, so signInAnonymously() returns to the same account. After clearSession() it
    // would create a new one instead.
    void signOut() override { m_session->playerId.clear(); }
    void clearSession() override { Preferences::instance().remove(sessionTokenKey()); }
    QString sessionTokenKey() const override { return QStringLiteral("local.cloud.session_token"); }

private:
    static Task<Answer<>> request(const char *operation)
    {
        return network().request(QStringLiteral("Accounts.") + QLatin1String(operation));
    }
    Task<Answer<>> requestToEnter(const char *operation) const // fails if a player is already signed in
    {
        const Answer<> trip = co_await request(operation);
        // Checked after the trip, because another sign-in may have finished during the wait.
        if (trip && isSignedIn())
            co_return Failure{Failure::Kind::Service, QStringLiteral("A player is signed in already")};
        co_return trip;
    }

    // The signed-in player's account together with the list it belongs to, as saving needs the
    // whole list. It has an index and not a pointer, which would lead to the old list after a
    // copy.
    struct OwnAccount
    {
        AccountList accounts;
        size_t place = 0; // index of the signed-in player's account
        Account &account() { return accounts[place]; }
    };
    Task<Answer<OwnAccount>> requestOwnAccount(const char *operation) const
    {
        const Answer<> trip = co_await request(operation);
        if (!trip)
            co_return trip.failure;
        AccountList accounts = load();
        // Also ends in notSignedIn() if the player signed out during the trip or the file has no
        // account with this id.
        for (size_t place = 0; isSignedIn() && place < accounts.size(); ++place) {
            if (accounts[place].playerId == m_session->playerId)
                co_return OwnAccount{std::move(accounts), place};
        }
        co_return notSignedIn();
    }

    QString file() const { return m_session->folder + QStringLiteral("/Accounts.json"); }
    AccountList load() const { return loadState<AccountList>(file()); }
    Answer<> save(const AccountList &accounts) const { return saveState(file(), accounts); }

    static Account *ownerOf(AccountList &accounts, IdentityProvider provider, const QString &token)
    {
        // The name and the hash are calculated once, when the lambda is created, and not again for
        // each account.
        return find(accounts, [name = providerName(provider), id = identityId(token)](const Account &each) {
            return each.identities.value(name) == id;
        });
    }

    // Makes all checks before the first change, so the account is untouched on failure. Changes
    // only the memory; the caller must save.
    static Answer<> giveCredentials(AccountList &accounts, Account &account, const QString &username,
                                    const QString &password)
    {
        if (username.isEmpty() || password.isEmpty())
            return Failure{Failure::Kind::Validation, QStringLiteral("Username and password must not be empty")};
        // A username can't be replaced: a second addCredentials() ends here.
        if (!account.username.isEmpty())
            return Failure{Failure::Kind::Service, QStringLiteral("The account has a username already")};
        // Upper and lower case count as different, so "Otter" and "otter" can both exist.
        if (find(accounts, [&](const Account &each) { return each.username == username; }))
            return Failure{Failure::Kind::AlreadyLinked, QStringLiteral("The username is taken"), 2};
        account.username = username;
        account.salt = secret();
        account.passwordHash = passwordHash(password, account.salt);
        return {};
    }

    // Signs in with a new session and saves its token in the preferences.
    Answer<> open(AccountList &accounts, Account &account)
    {
        constexpr qsizetype sessionsKept = 20;
        const QString token = secret();
        account.sessionHashes.append(contentHash(token.toUtf8()));
        // The 21st session pushes out the one at the front, which was used least recently. Its
        // token no longer leads to this account.
        if (account.sessionHashes.size() > sessionsKept)
            account.sessionHashes.removeFirst();
        const Answer<> saved = save(accounts);
        // Only keep the token once its hash is in the file. Otherwise the phone would replace a
        // working token with one that no account knows.
        if (saved) {
            Preferences::instance().setText(sessionTokenKey(), token);
            enter(account);
        }
        return saved;
    }

    void enter(const Account &account)
    {
        m_session->playerId = account.playerId;
        m_lastPlayerId = account.playerId;
    }

    SharedSession m_session;
    QString m_lastPlayerId;
};

} // namespace

std::unique_ptr<Accounts> makeAccounts(SharedSession session)
{
    return std::make_unique<LocalAccounts>(std::move(session));
}

} // namespace Pelmora::Platform::Local
