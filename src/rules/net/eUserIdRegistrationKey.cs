namespace NetWork;

/// <summary>What a device and the registration room tell each other.</summary>
public enum eUserIdRegistrationKey
{
    UDID = 0,
    USER_ID = 1,
    PUBLIC_ID = 2,
    AUTH_CODE = 3,
    DEVICE_MODEL = 4,
    OPERATING_SYSTEM = 5,
    UDID_OLD_VER = 6,
    /// <summary>What only this device can tell this world.</summary>
    PROOF = 7,
}
