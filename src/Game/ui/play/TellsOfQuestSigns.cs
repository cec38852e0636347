namespace Brevant;

/// <summary>Words about the signs over those who have work. While they are read, panels don't make the signs pale.</summary>
public sealed class TellsOfQuestSigns : Component
{
    private static readonly LiveList<TellsOfQuestSigns> shown = [];

    internal static bool IsAnyShown => shown.Count > 0;

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);
}
