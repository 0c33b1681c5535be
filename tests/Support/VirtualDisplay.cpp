/*
 * Starts Xvfb behind a pipe and waits for the display number it writes there: "42\n" becomes
 * ":42", and no line gives an empty name.
 */
#include "Support/VirtualDisplay.h"

#include <cstdio>

QByteArray startVirtualDisplay()
{
    std::FILE *server = popen("exec setpriv --pdeathsig TERM "
                              "Xvfb -displayfd 1 -screen 0 1080x2400x24 -nolisten tcp -noreset 2>/dev/null",
                              "r");
    char number[16] = {};
    if (!server || !std::fgets(number, sizeof number, server))
        return {};
    return ':' + QByteArray(number).trimmed(); // `server` stays open: it is the server's output
}
