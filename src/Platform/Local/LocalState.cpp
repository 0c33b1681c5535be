#include "Platform/Local/LocalState.h"

#include <QScopeGuard>

#include <sys/resource.h>

namespace Pelmora::Platform::Local {

bool writeInService(const QString &path, const QByteArray &content)
{
    rlimit phone{}; // tests use this limit to simulate a full phone
    getrlimit(RLIMIT_FSIZE, &phone);
    const rlimit service{phone.rlim_max, phone.rlim_max};
    setrlimit(RLIMIT_FSIZE, &service);
    const auto back = qScopeGuard([&phone] { setrlimit(RLIMIT_FSIZE, &phone); });
    return writeFile(path, content);
}

} // namespace Pelmora::Platform::Local
