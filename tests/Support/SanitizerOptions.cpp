// Read by the sanitizers when a program starts.

// What took a third of the tests' time: to fetch freed memory anew from the system, it stays with the program now; and
// to note thirty callers for each piece of memory. ASAN_OPTIONS=malloc_context_size=30 brings them into a report. Weak,
// as a program may have options of its own.
extern "C" [[gnu::weak]] const char *__asan_default_options()
{
    return "allocator_release_to_os_interval_ms=-1:malloc_context_size=2";
}

// Pictures that the screens keep for reuse are still held when the program ends.
extern "C" const char *__lsan_default_suppressions()
{
    return "leak:libQt6Gui\nleak:libQt6Quick\n";
}
