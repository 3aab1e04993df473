namespace Deffered;

/// <summary>A stored call that can be executed later.</summary>
public interface IDefferedMethod
{
    void Call();
}

/// <summary>A stored call without arguments.</summary>
public sealed class DefferedMethod(Action method) : IDefferedMethod
{
    readonly Action m_Method = method;

    public void Call() => m_Method();
}

/// <summary>A stored call with one argument.</summary>
public sealed class DefferedMethod<T>(Action<T> method, T val) : IDefferedMethod
{
    readonly Action<T> m_Method = method;
    readonly T m_Val = val;

    public void Call() => m_Method(m_Val);
}

/// <summary>A stored call with two arguments.</summary>
public sealed class DefferedMethod<T1, T2>(Action<T1, T2> method, T1 val1, T2 val2) : IDefferedMethod
{
    readonly Action<T1, T2> m_Method = method;
    readonly T1 m_Val1 = val1;
    readonly T2 m_Val2 = val2;

    public void Call() => m_Method(m_Val1, m_Val2);
}

/// <summary>A stored call with three arguments.</summary>
public sealed class DefferedMethod<T1, T2, T3>(Action<T1, T2, T3> method, T1 val1, T2 val2, T3 val3) : IDefferedMethod
{
    readonly Action<T1, T2, T3> m_Method = method;
    readonly T1 m_Val1 = val1;
    readonly T2 m_Val2 = val2;
    readonly T3 m_Val3 = val3;

    public void Call() => m_Method(m_Val1, m_Val2, m_Val3);
}

/// <summary>A stored call with four arguments.</summary>
public sealed class DefferedMethod<T1, T2, T3, T4>(
    Action<T1, T2, T3, T4> method, T1 val1, T2 val2, T3 val3, T4 val4) : IDefferedMethod
{
    readonly Action<T1, T2, T3, T4> m_Method = method;
    readonly T1 m_Val1 = val1;
    readonly T2 m_Val2 = val2;
    readonly T3 m_Val3 = val3;
    readonly T4 m_Val4 = val4;

    public void Call() => m_Method(m_Val1, m_Val2, m_Val3, m_Val4);
}

/// <summary>A stored call with five arguments.</summary>
public sealed class DefferedMethod<T1, T2, T3, T4, T5>(
    DefferedMethod<T1, T2, T3, T4, T5>.DifferedAction method, T1 val1, T2 val2, T3 val3, T4 val4, T5 val5) : IDefferedMethod
{
    public delegate void DifferedAction(T1 val1, T2 val2, T3 val3, T4 val4, T5 val5);

    readonly DifferedAction m_Method = method;
    readonly T1 m_Val1 = val1;
    readonly T2 m_Val2 = val2;
    readonly T3 m_Val3 = val3;
    readonly T4 m_Val4 = val4;
    readonly T5 m_Val5 = val5;

    public void Call() => m_Method(m_Val1, m_Val2, m_Val3, m_Val4, m_Val5);
}

/// <summary>A stored call with six arguments.</summary>
public sealed class DefferedMethod<T1, T2, T3, T4, T5, T6>(
    DefferedMethod<T1, T2, T3, T4, T5, T6>.DifferedAction method, T1 val1, T2 val2, T3 val3, T4 val4, T5 val5, T6 val6) : IDefferedMethod
{
    public delegate void DifferedAction(T1 val1, T2 val2, T3 val3, T4 val4, T5 val5, T6 val6);

    readonly DifferedAction m_Method = method;
    readonly T1 m_Val1 = val1;
    readonly T2 m_Val2 = val2;
    readonly T3 m_Val3 = val3;
    readonly T4 m_Val4 = val4;
    readonly T5 m_Val5 = val5;
    readonly T6 m_Val6 = val6;

    public void Call() => m_Method(m_Val1, m_Val2, m_Val3, m_Val4, m_Val5, m_Val6);
}
