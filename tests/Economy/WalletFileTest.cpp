#include "Economy/CurrenciesData.h"
#include "Economy/CurrencyIds.h"
#include "Economy/EncryptionHelper.h"
#include "EconomyFixture.h"
#include "Support/KilledPlayer.h"

using namespace Pelmora;

namespace {

const EncryptionHelper::Secret Secret{"PelSealKeysForLedger", "5a31c8e07b92d4f60a3e17c5b8"};

class WalletFile : public EconomyFixture
{
protected:
    static QByteArray stored() { return readFile(CurrenciesData::filePath()).value_or(QByteArray()); }
    static QString storedJson() { return EncryptionHelper::Decrypt(stored(), Secret).value_or("not readable"); }
    static QStringList ids(const CurrenciesData &wallet)
    {
        QStringList ids;
        for (const BalanceRecord &record : wallet.data().playerBalances)
            ids.append(record.CurrencyId);
        return ids;
    }
    static QStringList allIds()
    {
        QStringList ids;
        for (const QLatin1String id : CurrencyIds::All)
            ids.append(id);
        return ids;
    }
};

} // namespace

TEST_F(WalletFile, CipherOpensWhatOtherVersionsWrote)
{
    EXPECT_EQ(EncryptionHelper::Encrypt("GEM", Secret), "ET+udzmUPEzky16F/Dr58Q==");
    EXPECT_EQ(EncryptionHelper::Decrypt("ET+udzmUPEzky16F/Dr58Q==", Secret), "GEM");
    EXPECT_EQ(EncryptionHelper::Decrypt("ET udzmUPEzky16F/Dr58Q==", Secret), "GEM") << "a plus that became a space";
    const QString text = QStringLiteral("보석 💎 {\"a\":1}").repeated(50);
    EXPECT_EQ(EncryptionHelper::Decrypt(EncryptionHelper::Encrypt(text, Secret), Secret), text);
    for (const char *damaged : {"", "ET+udz", "no Base64!", "ET+udzmUPEzky16F/Dr58A=="})
        EXPECT_FALSE(EncryptionHelper::Decrypt(damaged, Secret)) << damaged;
}

TEST_F(WalletFile, ANewWalletIsWrittenAtItsFirstChange)
{
    CurrenciesData wallet;
    EXPECT_EQ(ids(wallet), allIds());
    EXPECT_TRUE(stored().isEmpty());

    wallet.UpdateBalance(*wallet.GetBalance("GEM"), 5);
    wallet.ResetBalance(*wallet.GetBalance("ENERGY"), 3);
    EXPECT_TRUE(storedJson().startsWith(R"({"lastTimeSynched":"0001-01-01T00:00:00","playerBalances":[{"CurrencyId":)"
                                        R"("GEM","Balance":5,"WriteLock":null,"Created":null,"Modified":{"Date":"20)"))
        << storedJson().toStdString();
    EXPECT_TRUE(storedJson().contains(R"({"CurrencyId":"HINT_REVEAL_KEYBOARD","Balance":0,"WriteLock":null,)"
                                      R"("Created":null,"Modified":{"Date":"0001-01-01T00:00:00"}})"));
    EXPECT_TRUE(storedJson().contains(R"("Balance":3,"WriteLock":null,"Created":null,"Modified":{"Date":)"
                                      R"("9999-12-31T23:59:59.9999999"}})"));

    wallet.Delete();
    EXPECT_EQ(CurrenciesData().GetBalance("GEM")->Balance, 0);
    EXPECT_FALSE(stored().isEmpty());
}

TEST_F(WalletFile, OpensDamagedAndOlderFiles)
{
    const QByteArray plain =
        R"({"playerBalances":[{"CurrencyId":"OLD","Balance":7},{"CurrencyId":"GEM","Balance":50}]})";
    const QByteArray encrypted = EncryptionHelper::Encrypt(plain, Secret);
    const QStringList rest = allIds().mid(1);
    const struct
    {
        const char *what;
        QByteArray file;
        qint64 gems;
        QStringList ids;
    } cases[] = {
        {"plain JSON, with a currency of another version", plain, 50, QStringList{"OLD", "GEM"} + rest},
        {"the same, encrypted", encrypted, 50, QStringList{"OLD", "GEM"} + rest},
        {"no list", R"({"lastTimeSynched":"2026-01-02T00:00:00Z","playerBalances":null})", 0, allIds()},
        {"cut off", encrypted.left(encrypted.size() / 2), 0, allIds()},
        {"garbled", "\x01\xff{{", 0, allIds()},
        {"broken JSON", plain.left(40) + "}", 0, allIds()},
        {"empty", "", 0, allIds()},
    };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.what);
        ASSERT_TRUE(writeFile(CurrenciesData::filePath(), each.file));
        CurrenciesData wallet;
        EXPECT_EQ(ids(wallet), each.ids);
        EXPECT_EQ(wallet.GetBalance("GEM")->Balance, each.gems);
        EXPECT_EQ(stored(), each.file) << "opening changes nothing";
        wallet.UpdateBalance(*wallet.GetBalance("GEM"), 1);
        EXPECT_EQ(CurrenciesData().GetBalance("GEM")->Balance, each.gems + 1);
        EXPECT_FALSE(stored().startsWith('{'));
    }
}

TEST_F(WalletFile, KeepsBalancesInMemoryWhenTheFileCannotBeWritten)
{
    CurrenciesData wallet;
    QFile::remove(CurrenciesData::filePath());
    ASSERT_TRUE(QDir().mkpath(CurrenciesData::filePath())); // a folder with the file's name
    wallet.UpdateBalance(*wallet.GetBalance("GEM"), 5);
    EXPECT_EQ(wallet.GetBalance("GEM")->Balance, 5);
    ASSERT_TRUE(QDir().rmdir(CurrenciesData::filePath()));
    wallet.UpdateBalance(*wallet.GetBalance("GEM"), 5);
    EXPECT_EQ(CurrenciesData().GetBalance("GEM")->Balance, 10);
}

TEST_F(WalletFile, SurvivesBeingKilled)
{
    for (int round = 0; round < 20; ++round) {
        QFile::remove(CurrenciesData::filePath());
        CurrenciesData wallet;
        const int earned = stepsUntilKilled([&] { wallet.UpdateBalance(*wallet.GetBalance("GEM"), 1); });
        const qint64 kept = CurrenciesData().GetBalance("GEM")->Balance;
        EXPECT_TRUE(kept == earned || kept == earned + 1) << kept << " of " << earned;
    }
}
