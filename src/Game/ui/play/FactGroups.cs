using Engine.Widgets;

namespace Brevant;

/// <summary>Groups of which nothing is shown take no room, nor does the line above them.</summary>
public sealed class FactGroups : Component
{
    /// <summary>For who has to know at once how high all of it is.</summary>
    public void Settle()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var group = Transform.Children[i];
            group.GameObject.SetActive(HasFacts(group));
        }
    }

    protected override void OnEnabled() => Settle();

    protected override void OnLateFrame() => Settle();

    private static bool HasFacts(Transform group)
    {
        for (var i = 0; i < group.ChildCount; i++)
        {
            // A heading is no fact; it stands where the layout leaves room for it.
            if (group.Children[i].GameObject is { ActiveSelf: true } part && part.Get<LayoutElement>() is not { IsIgnored: true } && IsAnythingOf(part))
                return true;
        }
        return false;
    }

    // What a skill gives may be lines of which none has anything to tell.
    private static bool IsAnythingOf(GameObject part)
    {
        var children = part.Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].GameObject.ActiveSelf)
                return true;
        }
        return children.Count == 0;
    }
}
