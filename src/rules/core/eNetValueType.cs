/// <summary>The type byte of a value on the wire.</summary>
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
