/// <summary>Marks a public field that may still be null when the layout is complete.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class SetLaterAttribute : Attribute;
