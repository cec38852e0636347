namespace Engine.Net;

/// <summary>The build marks each assembly with what its messages look like, as one number.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class WireNumberAttribute(int number) : Attribute
{
    public int Number => number;
}
