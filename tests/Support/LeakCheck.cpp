// Read by the leak check: pictures that the screens keep for reuse are still held when the program ends.
extern "C" const char *__lsan_default_suppressions()
{
    return "leak:libQt6Gui\nleak:libQt6Quick\n";
}
