using System.Runtime.CompilerServices;
using BattleArhive;
using NetWork;
using Season;

namespace Clans;

/// <summary>
/// One of the two forms of a record, being read or written. The record names its fields once, with their number in messages
/// and their name in the store.
/// </summary>
public abstract class RecordForm
{
    public abstract void Text(int number, string name, ref string value);
    public abstract void UInt(int number, string name, ref uint value);
    public abstract void Int(int number, string name, ref int value);
    public abstract void Bool(int number, string name, ref bool value);

    /// <summary>The store keeps the member's text.</summary>
    public abstract void Enum<TEnum>(int number, string name, ref TEnum value, Func<string, TEnum> toEnum, Func<TEnum, string> toText) where TEnum : struct, Enum;

    // For what is only sent.
    public void Text(int number, ref string value) => Text(number, "", ref value);
    public void Int(int number, ref int value) => Int(number, "", ref value);
    public void UInt(int number, ref uint value) => UInt(number, "", ref value);
    public void Bool(int number, ref bool value) => Bool(number, "", ref value);
    public void Enum<TEnum>(int number, ref TEnum value) where TEnum : struct, Enum => Enum(number, "", ref value, static _ => default, static _ => "");

    public abstract void User(int number, string name, ref IClanUserExt value);
    public abstract void Record(int number, string name, ref IBattleRecord value);
    public abstract void Counts(int keysNumber, string keysName, int valuesNumber, string valuesName, Dictionary<uint, int> counts);

    public enum eNumber;

    protected static eNumber Key(int number) => Unsafe.BitCast<int, eNumber>(number);

    public sealed class ToMessage : RecordForm
    {
        public readonly Msg<eNumber> Body = new();

        public override void Text(int number, string name, ref string value) => Body.Set(Key(number), value);
        public override void Int(int number, string name, ref int value) => Body.Set(Key(number), value);
        public override void UInt(int number, string name, ref uint value) => Body.Set(Key(number), value);
        public override void Bool(int number, string name, ref bool value) => Body.Set(Key(number), value);
        public override void Enum<TEnum>(int number, string name, ref TEnum value, Func<string, TEnum> toEnum, Func<TEnum, string> toText) => Body.Set(Key(number), value);
        public override void User(int number, string name, ref IClanUserExt value) => Body.Set(Key(number), value.Serialize());
        public override void Record(int number, string name, ref IBattleRecord value) => Body.Set(Key(number), ((IBattleRecord_internal)value).SerializeHeaderOnly());

        public override void Counts(int keysNumber, string keysName, int valuesNumber, string valuesName, Dictionary<uint, int> counts)
        {
            var (keys, values) = (Body.CreateNetArray(Key(keysNumber)), Body.CreateNetArray(Key(valuesNumber)));
            foreach (var (key, value) in counts)
            {
                keys.Add(key);
                values.Add(value);
            }
        }
    }

    public sealed class FromMessage(NetMessage message, ISeasons seasons, Func<DateTime> onGetCurDt) : RecordForm
    {
        readonly Msg<eNumber> m_Body = message.To<eNumber>();

        public override void Text(int number, string name, ref string value) => value = ForeignRow.Cut(name, m_Body.GetString(Key(number)));
        public override void Int(int number, string name, ref int value) => value = m_Body.GetInt(Key(number));
        public override void UInt(int number, string name, ref uint value) => value = m_Body.GetUInt(Key(number));
        public override void Bool(int number, string name, ref bool value) => value = m_Body.GetBool(Key(number));
        public override void Enum<TEnum>(int number, string name, ref TEnum value, Func<string, TEnum> toEnum, Func<TEnum, string> toText) => value = m_Body.GetEnum<TEnum>(Key(number));
        public override void User(int number, string name, ref IClanUserExt value) => value = new ClanUser(Part(number), seasons, onGetCurDt);
        public override void Record(int number, string name, ref IBattleRecord value) => value = new BattleRecord(Part(number));

        NetMessage Part(int number) => m_Body.GetNetMessage(Key(number)) ?? new Msg<eNumber>();

        public override void Counts(int keysNumber, string keysName, int valuesNumber, string valuesName, Dictionary<uint, int> counts)
        {
            if (m_Body.GetNetArray(Key(keysNumber)) is not { } keys || m_Body.GetNetArray(Key(valuesNumber)) is not { } values)
                return;
            for (var i = 0; i < keys.GetCount(); i++)
                counts[keys.GetUInt(i)] = values.GetInt(i);
        }
    }

    public sealed class ToStore(IDataObject body) : RecordForm
    {
        public override void Text(int number, string name, ref string value) => body.Add(name, value);
        public override void Int(int number, string name, ref int value) => body.Add(name, value);
        public override void UInt(int number, string name, ref uint value) => body.Add(name, value);
        public override void Bool(int number, string name, ref bool value) => body.Add(name, value);
        public override void Enum<TEnum>(int number, string name, ref TEnum value, Func<string, TEnum> toEnum, Func<TEnum, string> toText) => body.Add(name, toText(value));
        public override void User(int number, string name, ref IClanUserExt value) => value.SerializeToDataObject(body.GetDataObjOrCreate(name));
        public override void Record(int number, string name, ref IBattleRecord value) => ((IBattleRecord_internal)value).Serialize(body.GetDataObjOrCreate(name), null);

        public override void Counts(int keysNumber, string keysName, int valuesNumber, string valuesName, Dictionary<uint, int> counts)
        {
            var (keys, values) = (body.GetDataArrayOrCreate(keysName), body.GetDataArrayOrCreate(valuesName));
            keys.Clear();
            values.Clear();
            foreach (var (key, value) in counts)
            {
                keys.Add(key);
                values.Add(value);
            }
        }
    }

    public sealed class FromStore(IDataObject body, ISeasons seasons, Func<DateTime> onGetCurDt) : RecordForm
    {
        public override void Text(int number, string name, ref string value) => value = body.ForcedGetString(name);
        public override void Int(int number, string name, ref int value) => value = body.Get(name, 0);
        public override void UInt(int number, string name, ref uint value) => value = body.ForcedGetUInt(name);
        public override void Bool(int number, string name, ref bool value) => value = body.ForcedGetBool(name);
        public override void Enum<TEnum>(int number, string name, ref TEnum value, Func<string, TEnum> toEnum, Func<TEnum, string> toText) => value = toEnum(body.ForcedGetString(name));
        public override void User(int number, string name, ref IClanUserExt value) => value = new ClanUser(body.ForcedGetDataObjectOrReturnEmpty(name), seasons, onGetCurDt);
        public override void Record(int number, string name, ref IBattleRecord value) => value = new BattleRecord(body.ForcedGetDataObjectOrReturnEmpty(name));

        public override void Counts(int keysNumber, string keysName, int valuesNumber, string valuesName, Dictionary<uint, int> counts)
        {
            var (keys, values) = (body.GetDataArrayOrCreate(keysName), body.GetDataArrayOrCreate(valuesName));
            for (var i = 0; i < keys.GetCount(); i++)
                counts[keys.Get(i, 0u)] = values.Get(i, 0);
        }
    }
}
