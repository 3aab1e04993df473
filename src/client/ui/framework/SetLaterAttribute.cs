/// <summary>Marks a public field that may be null in a template, because it is only set in each copy of the template.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class SetLaterAttribute : Attribute;
