/// <summary>A public part that the layout leaves open: whoever makes a copy sets it.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class SetLaterAttribute : Attribute;
