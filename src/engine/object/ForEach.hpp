#pragma once
// FOR_EACH(M, a, b, c) expands to M(a) M(b) M(c); up to 300 arguments.
#define FE_PARENS ()
#define FE_EXPAND(...) FE_EXPAND4(FE_EXPAND4(FE_EXPAND4(FE_EXPAND4(__VA_ARGS__))))
#define FE_EXPAND4(...) FE_EXPAND3(FE_EXPAND3(FE_EXPAND3(FE_EXPAND3(__VA_ARGS__))))
#define FE_EXPAND3(...) FE_EXPAND2(FE_EXPAND2(FE_EXPAND2(FE_EXPAND2(__VA_ARGS__))))
#define FE_EXPAND2(...) FE_EXPAND1(FE_EXPAND1(FE_EXPAND1(FE_EXPAND1(__VA_ARGS__))))
#define FE_EXPAND1(...) __VA_ARGS__
#define FE_NEXT(macro, a, ...) macro(a) __VA_OPT__(FE_AGAIN FE_PARENS(macro, __VA_ARGS__))
#define FE_AGAIN() FE_NEXT
#define FOR_EACH(macro, ...) __VA_OPT__(FE_EXPAND(FE_NEXT(macro, __VA_ARGS__)))
