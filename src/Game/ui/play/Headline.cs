namespace Brevant;

/// <summary>A large plate in the sky, for some seconds: what others ask keeps off it.</summary>
public sealed class Headline : Component
{
    private static readonly LiveList<Headline> shown = [];

    public static bool IsSeen => shown.Count > 0;

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);
}
