// Default options of the sanitizers, which read them when a program starts.

// Both options save a third of the tests' time: freed memory isn't returned to the system, and only two callers are
// recorded per allocation. For longer stacks in reports, set ASAN_OPTIONS=malloc_context_size=30. The symbol is weak so
// that programs can define their own options.
extern "C" [[gnu::weak]] const char *__asan_default_options()
{
    return "allocator_release_to_os_interval_ms=-1:malloc_context_size=2";
}

// Pictures in the cache are still allocated when the program ends.
extern "C" const char *__lsan_default_suppressions()
{
    return "leak:libQt6Gui\nleak:libQt6Quick\n";
}
