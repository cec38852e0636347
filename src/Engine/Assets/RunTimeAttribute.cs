namespace Engine;

/// <summary>The public field is neither authored nor copied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RunTimeAttribute : Attribute;
