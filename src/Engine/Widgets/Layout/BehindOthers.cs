namespace Engine.Widgets;

/// <summary>Drawn before all that its parent already had, so that it colours none of its words.</summary>
public sealed class BehindOthers : Component
{
    protected override void OnCreated() => Transform.SiblingIndex = 0;
}
