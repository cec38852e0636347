using Engine.Widgets;

namespace Brevant;

/// <summary>A large plate in the sky, for some seconds: what others ask keeps off it.</summary>
public sealed class Headline : Component
{
    private static readonly LiveList<Headline> shown = [];

    /// <summary>One that has stepped aside, as in a fight, isn't.</summary>
    public static bool IsSeen
    {
        get
        {
            foreach (var plate in shown)
            {
                if (plate.Get<WidgetGroup>() is not { Opacity: 0 })
                    return true;
            }
            return false;
        }
    }

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);
}
