namespace Engine;

/// <summary>The private field is filled from authored text and copied with its object.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;
