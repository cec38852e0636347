namespace Brevant;

/// <summary>A number that is bad news once nothing is left.</summary>
public sealed class RedZeroText : RetoldText
{
    protected override string Retell(string given) => given == "0" ? "<color=bad>0</color>" : given;
}
