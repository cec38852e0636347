namespace Engine;

/// <summary>The public field, or every field of the marked type, is neither authored nor copied.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class RunTimeAttribute : Attribute;
