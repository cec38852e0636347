using Engine.Widgets;

namespace Brevant;

/// <summary>Whatever would do nothing now says why while it is pointed at, unless it tells that itself.</summary>
public sealed class TellsWhyOff : Component
{
    private (Selectable? Button, string Why) told = (null, "");

    protected override void OnFrame()
    {
        var pointed = Selectable.Pointed;
        var now = pointed is { Refusal: { Length: > 0 } why } && pointed.Get<WhyOff>() is null && pointed.Get<NameTip>() is null
            ? (pointed, why)
            : (null, "");
        if (now == told || GameplayScreen.Current is not { } screen)
            return;
        if (told.Button is not null)
            screen.Tip.Hide(told.Button);
        told = now;
        if (now.pointed is not null)
            screen.Tip.Show(now.pointed, now.why, "");
    }
}
