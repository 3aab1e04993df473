/// <summary>The type of a value in a message or an array. The numbers are part of the serialized form.</summary>
public enum eNetValueType
{
    INT,
    UINT,
    LONG,
    ULONG,
    FLOAT,
    DOUBLE,
    STRING,
    BOOL,
    BYTE,
    NET_MESSAGE,
    NET_ARRAY,
    ENUM,
    BYTE_ARRAY,
}
