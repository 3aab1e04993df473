namespace GameModel;

public sealed class IterationCoroutine(Func<IEnumerable<IterResult>> func) : IterationCoroutineBase(func());

public sealed class IterationCoroutine<T1>(Func<T1, IEnumerable<IterResult>> func, T1 arg1) : IterationCoroutineBase(func(arg1));

public sealed class IterationCoroutine<T1, T2>(Func<T1, T2, IEnumerable<IterResult>> func, T1 arg1, T2 arg2) : IterationCoroutineBase(func(arg1, arg2));

public sealed class IterationCoroutine<T1, T2, T3>(Func<T1, T2, T3, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3) : IterationCoroutineBase(func(arg1, arg2, arg3));

public sealed class IterationCoroutine<T1, T2, T3, T4>(Func<T1, T2, T3, T4, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3, T4 arg4) : IterationCoroutineBase(func(arg1, arg2, arg3, arg4));

public sealed class IterationCoroutine<T1, T2, T3, T4, T5>(Func<T1, T2, T3, T4, T5, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5) : IterationCoroutineBase(func(arg1, arg2, arg3, arg4, arg5));

public sealed class IterationCoroutine<T1, T2, T3, T4, T5, T6>(Func<T1, T2, T3, T4, T5, T6, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5, T6 arg6) : IterationCoroutineBase(func(arg1, arg2, arg3, arg4, arg5, arg6));
