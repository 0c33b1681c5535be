#include "Modules/Rest/VGAPIJsonHelper.h"

namespace Vantigo::inline Core {

ApiError VGAPIJsonHelper::TryParseError(const HttpAnswer &answer)
{
    std::optional<ApiError> error = parseJson<ApiError>(answer.body);
    if (!error)
        return {0, QStringLiteral("Error format is not valid : ") + QString::fromUtf8(answer.body)};
    error->code = answer.status;
    return *error;
}

} // namespace Vantigo::inline Core
