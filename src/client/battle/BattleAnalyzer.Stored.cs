using System.Globalization;

partial class BattleAnalyzer
{
    const string PREFIX = "BATTLE_ANALYZER_";

    /// <summary>A stored statistic, which can be reset.</summary>
    interface IStored
    {
        void ResetToDefault();
    }

    /// <summary>A statistic that is only kept in the preferences, not in memory.</summary>
    sealed class StoredValue<T>(string key, T defaultValue, Func<string, T, T> get, Action<string, T> set) : IStored
    {
        public T pr_Value
        {
            get => get(PREFIX + key, defaultValue);
            set => set(PREFIX + key, value);
        }

        public void ResetToDefault() => pr_Value = defaultValue;
    }

    /// <summary>An ordered list of distinct values, each stored in the preferences under a key of its own.</summary>
    sealed class StoredList<T>(string key, T defaultValue, Func<string, T, T> get, Action<string, T> set) : IStored
    {
        public int pr_Count => Pm.GetInt(PREFIX + key, 0);
        public T[] pr_Values => [.. Enumerable.Range(0, Math.Max(0, pr_Count)).Select(i => get(Key(i), defaultValue))];

        public void Push(T value)
        {
            if (pr_Values.Contains(value))
                return;
            var count = pr_Count;
            set(Key(count), value);
            Pm.SetInt(PREFIX + key, count + 1);
        }

        public void ResetToDefault() => Pm.SetInt(PREFIX + key, 0);

        string Key(int index) => PREFIX + key + "_" + index.ToString(CultureInfo.InvariantCulture);
    }

    static StoredValue<bool> Bool(string key, bool defaultValue = false) => new(key, defaultValue, Pm.GetBool, Pm.SetBool);
    static StoredValue<int> Int(string key, int defaultValue = 0) => new(key, defaultValue, Pm.GetInt, Pm.SetInt);
    static StoredValue<float> Float(string key) => new(key, 0, Pm.GetFloat, Pm.SetFloat);
    static StoredValue<string> Text(string key) => new(key, "", Pm.GetString, Pm.SetString);
}
