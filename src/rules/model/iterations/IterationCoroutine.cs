namespace GameModel;

/// <summary>Executes an iterator method without arguments, one step at a time.</summary>
public sealed class IterationCoroutine(Func<IEnumerable<IterResult>> func) : IterationCoroutineBase(func());

/// <summary>Executes an iterator method with one argument, one step at a time.</summary>
public sealed class IterationCoroutine<T1>(Func<T1, IEnumerable<IterResult>> func, T1 arg1) : IterationCoroutineBase(func(arg1));

/// <summary>Executes an iterator method with two arguments, one step at a time.</summary>
public sealed class IterationCoroutine<T1, T2>(Func<T1, T2, IEnumerable<IterResult>> func, T1 arg1, T2 arg2) : IterationCoroutineBase(func(arg1, arg2));

/// <summary>Executes an iterator method with three arguments, one step at a time.</summary>
public sealed class IterationCoroutine<T1, T2, T3>(Func<T1, T2, T3, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3) : IterationCoroutineBase(func(arg1, arg2, arg3));

/// <summary>Executes an iterator method with four arguments, one step at a time.</summary>
public sealed class IterationCoroutine<T1, T2, T3, T4>(Func<T1, T2, T3, T4, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3, T4 arg4) : IterationCoroutineBase(func(arg1, arg2, arg3, arg4));

/// <summary>Executes an iterator method with five arguments, one step at a time.</summary>
public sealed class IterationCoroutine<T1, T2, T3, T4, T5>(Func<T1, T2, T3, T4, T5, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5) : IterationCoroutineBase(func(arg1, arg2, arg3, arg4, arg5));

/// <summary>Executes an iterator method with six arguments, one step at a time.</summary>
public sealed class IterationCoroutine<T1, T2, T3, T4, T5, T6>(Func<T1, T2, T3, T4, T5, T6, IEnumerable<IterResult>> func, T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5, T6 arg6) : IterationCoroutineBase(func(arg1, arg2, arg3, arg4, arg5, arg6));
