/// <summary>Placeholder for the key enum of a message whose kind is not known yet.</summary>
public enum eEmptyNetMessageType;
