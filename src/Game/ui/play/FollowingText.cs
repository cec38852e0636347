namespace Brevant;

/// <summary>Stands behind another in its line, with a dot between them as long as it says anything.</summary>
public sealed class FollowingText : RetoldText
{
    protected override string Retell(string given) => given.Length > 0 ? "·  " + given : "";
}
