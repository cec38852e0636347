namespace Torvane;

/// <summary>For the few who ask alone for what changes hands, because no character gives or gets anything with it.</summary>
/// <param name="reason">Why that can't lose or double anything.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OutsideExchangeAttribute(string reason) : System.Attribute
{
    public string Reason => reason;
}
