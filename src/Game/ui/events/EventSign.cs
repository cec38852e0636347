using Brevant;
using Engine.Sounds;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Says large, shortly and once that an event has opened, and who takes the player there. Under a panel or a talk it would be missed, so
/// it waits for their end.
/// </summary>
public sealed class EventSign : Component
{
    private const double Seconds = 5;
    private const double Fade = 0.3;
    private const double LongestWait = 240; // afterwards the doors may be closed

    [Authored] private WidgetGroup plate = null!;
    [Authored] private Label title = null!;
    [Authored] private SoundSource sound = null!;

    private string? name;
    private double heard;
    private double seen;

    private static bool MayTell => PanelAccess.IsNoneOpen && NpcDialogPopup.Instance is null && !TutorialRewardPopup.IsRead && !GreatName.IsSeen;

    protected override void OnCreated() => ClientGenericActions.onClientReceiveChatMessage += Hear;

    protected override void OnDestroyed() => ClientGenericActions.onClientReceiveChatMessage -= Hear;

    protected override void OnFrame()
    {
        if (name is null)
            return;
        if (seen > 0 && !MayTell)
        {
            plate.GameObject.SetActive(false);
            if (seen > Seconds / 2)
                name = null; // read already
            seen = 0;
            return;
        }
        if (seen == 0)
        {
            if (Time.UnscaledNow - heard > LongestWait)
                name = null;
            if (name is null || !MayTell)
                return;
            title.Text = LocalizeManager.Instance.GetText(name);
            plate.GameObject.SetActive(true);
            sound.Play();
        }
        seen += Time.UnscaledDelta;
        plate.Opacity = (float)Math.Clamp(Math.Min(seen, Seconds - seen) / Fade, 0, 1);
        if (seen < Seconds)
            return;
        plate.GameObject.SetActive(false);
        name = null;
    }

    /// <summary>Whether it says the same as the message.</summary>
    public static bool Tells(ChatMessage message) => FindOpened(message) is not null;

    private void Hear(ChatMessage message)
    {
        if (FindOpened(message) is { } opened)
            (name, heard, seen) = (opened.EventName, Time.UnscaledNow, 0);
    }

    private static ITimedMap? FindOpened(ChatMessage message) =>
        // Who is in one already knows.
        message.channel != ChatChannel.System || BaseGameNetworkManager.CurrentMapInfo is ITimedMap ? null
        : GameInstance.MapInfos.Values.OfType<ITimedMap>().LastOrDefault(map => ServerSentences.Says(message.message, map.Opening));
}
