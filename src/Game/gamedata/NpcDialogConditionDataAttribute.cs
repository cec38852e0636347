namespace Torvane;

/// <summary>Marks the callback of a dialog's condition for editors of such data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NpcDialogConditionDataAttribute : System.Attribute;
