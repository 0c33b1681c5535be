#pragma once

// A record lists its fields once, in the order of the file, and can then be read and written:
//
//     struct ShareData
//     {
//         DateTime date = today();
//         int shareCount = 0;
//         FIELDS(date, shareCount)
//     };
//
// The keys in the file are the names of the members. If a key must differ, or the base class has fields too, write the
// function yourself:
//
//     template<typename Visitor> void visitFields(Visitor &&visit)
//     {
//         Base::visitFields(visit);
//         visit("class", classId);
//     }
//
// Always visit the same members, and only members of the record itself: their offsets are taken from the first record.

// clang-format off
#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_VISIT_EACH(...) __VA_OPT__(ENGINE_EXPAND(ENGINE_VISIT_ONE(__VA_ARGS__)))
#define ENGINE_VISIT_ONE(field, ...) \
    visit(#field, field);            \
    __VA_OPT__(ENGINE_VISIT_AGAIN ENGINE_PARENS(__VA_ARGS__))
#define ENGINE_VISIT_AGAIN() ENGINE_VISIT_ONE

#define FIELDS(...)                                    \
    template<typename Visitor>                         \
    void visitFields([[maybe_unused]] Visitor &&visit) \
    {                                                  \
        ENGINE_VISIT_EACH(__VA_ARGS__)                 \
    }
// clang-format on
