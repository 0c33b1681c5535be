/*
 * Answers requests for content out of a local folder, after a simulated trip over network(). Both
 * public calls share fetch() and differ in the name of their request, so tests can let one fail
 * without the other. The hash is calculated from the file's bytes on each call, so no list of
 * hashes has to be kept up to date.
 */
#include "Engine/Files.h"
#include "Platform/Local/LocalNetwork.h"
#include "Platform/Local/Makers.h"

namespace Pelmora::Platform::Local {

namespace {

// Delivers files from the folder "Content".
class LocalContentDelivery : public ContentDelivery
{
public:
    explicit LocalContentDelivery(const QString &folder) : m_folder(folder + QStringLiteral("/Content/")) {}

    Task<Answer<QString>> hash(QString file) override
    {
        const Answer<QByteArray> content = co_await fetch(QStringLiteral("ContentDelivery.hash"), file);
        if (!content)
            co_return content.failure;
        co_return contentHash(content.value);
    }

    Task<Answer<QByteArray>> download(QString file) override
    {
        return fetch(QStringLiteral("ContentDelivery.download"), file);
    }

private:
    Task<Answer<QByteArray>> fetch(QString operation, QString file)
    {
        const Answer<> trip = co_await network().request(operation);
        if (!trip)
            co_return trip.failure;
        const std::optional<QByteArray> content = readFile(m_folder + file);
        // The connection worked, so this is a Service failure. An empty file would still count as
        // an answer, since the test is for a missing value, not for a length of 0.
        if (!content)
            co_return Failure{Failure::Kind::Service, QStringLiteral("There is no file \"%1\"").arg(file)};
        co_return *content;
    }

    QString m_folder;
};

} // namespace

std::unique_ptr<ContentDelivery> makeContentDelivery(const QString &folder)
{
    return std::make_unique<LocalContentDelivery>(folder);
}

} // namespace Pelmora::Platform::Local
