// Settings for builds with the address sanitizer, compiled in so that they hold however the program is started.
// Only leaks inside the system's libraries may be excused here, never our own.

#if __has_feature(address_sanitizer)

// The run-time guesses the bounds of a loaded library's thread-local block from its address. Now and then it guesses
// wrong, and the leak check crashes there. Without the guess, such a block is searched like any other of the loader.
extern "C" const char* __asan_default_options() {
    return "detect_leaks=1:check_initialization_order=1:intercept_tls_get_addr=0";
}

extern "C" const char* __ubsan_default_options() {
    return "print_stacktrace=1";
}

extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}

// Fontconfig points into its configuration by offsets, which the leak check cannot follow. Mesa's software driver
// leaves a little behind with each context, and the message bus, which a desktop has, with each connection.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig.so\n"
           "leak:_dri.so\n"
           "leak:libEGL_mesa.so\n"
           "leak:libdbus-1.so\n";
}

// Drivers stay loaded, or what their statics hold would count as leaked by a library that no longer has a name.
extern "C" int dlclose(void*) {
    return 0;
}

#endif
