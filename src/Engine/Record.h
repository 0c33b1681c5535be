#pragma once

// A record lists its fields once, in the order of its file, and gets reading and writing for it:
//
//     struct ShareData
//     {
//         DateTime date = today();
//         int shareCount = 0;
//         FIELDS(date, shareCount)
//     };
//
// The names in the file are the names of the members. Where they must differ, or a base has fields of its own, write
// the function out:
//
//     template<typename Visitor> void visitFields(Visitor &&visit)
//     {
//         Base::visitFields(visit);
//         visit("class", classId);
//     }
//
// Give visit only members of the record itself, and always the same: a reader asks the first record for all of them.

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
