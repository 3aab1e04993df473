/// <summary>The key enum of messages whose real one is not known yet.</summary>
public enum eEmptyNetMessageType;
