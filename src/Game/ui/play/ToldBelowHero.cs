using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whatever its text says is told below the hero, once each time that it's another.</summary>
public sealed class ToldBelowHero : Component
{
    [Authored] private Label text = null!;

    private string said = "";

    protected override void OnDisabled() => said = "";

    protected override void OnFrame()
    {
        if (said == text.Text)
            return;
        said = text.Text;
        ClientGenericActions.Tell(said);
    }
}
