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
        (Selectable? Button, string Why) now = pointed is { IsBusy: true } ? (pointed, LocalizeManager.Instance.GetText("TEXT_ONE_MOMENT"))
            : pointed is { Refusal: { Length: > 0 } why } && pointed.Get<WhyOff>() is null && pointed.Get<NameTip>() is null ? (pointed, why)
            : (null, "");
        if (now.Button is { CanBeUsed: false } && Mouse.WentDown(MouseButton.Left))
            ClientGenericActions.Tell(now.Why);
        if (now == told || GameplayScreen.Current is not { } screen)
            return;
        if (told.Button is not null)
            screen.Tip.Hide(told.Button);
        told = now;
        if (now.Button is not null && now.Button.Get<ShowsTip>() is null && !IsWritten(now.Button, now.Why)) // what the thing is matters more
            screen.Tip.Show(now.Button, now.Why, "");
    }

    private static bool IsWritten(Selectable button, string why) =>
        button.GetInParent<PanelAccess>()?.GameObject.GetAllInChildren<Label>().Any(label => label.Text == why) == true;
}
