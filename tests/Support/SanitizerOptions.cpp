// Read by the sanitizers when a program starts.

// Freed memory stays with the program: to fetch it anew from the system took a sixth of the tests' time. Weak, as a
// program may have options of its own.
extern "C" [[gnu::weak]] const char *__asan_default_options()
{
    return "allocator_release_to_os_interval_ms=-1";
}

// Pictures that the screens keep for reuse are still held when the program ends.
extern "C" const char *__lsan_default_suppressions()
{
    return "leak:libQt6Gui\nleak:libQt6Quick\n";
}
