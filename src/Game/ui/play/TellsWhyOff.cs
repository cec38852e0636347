using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Whatever would do nothing now says why while it is pointed at, and once more when it is pressed, unless it tells that itself.</summary>
public sealed class TellsWhyOff : Component
{
    private (Selectable? Button, string Why) told = (null, "");

    protected override void OnFrame()
    {
        var pointed = Selectable.Pointed;
        var now = pointed is { Refusal: { Length: > 0 } why } && pointed.Get<WhyOff>() is null && pointed.Get<NameTip>() is null
            ? (pointed, why)
            : (null, "");
        if (now.pointed is { CanBeUsed: false } && Mouse.WentDown(MouseButton.Left))
            ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [now.why]);
        if (now == told || GameplayScreen.Current is not { } screen)
            return;
        if (told.Button is not null)
            screen.Tip.Hide(told.Button);
        told = now;
        if (now.pointed is not null)
            screen.Tip.Show(now.pointed, now.why, "");
    }
}
