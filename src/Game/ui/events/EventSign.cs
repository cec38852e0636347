using Brevant;
using Engine.Sounds;
using Engine.Widgets;

namespace Torvane;

/// <summary>Says large, shortly and once that an event has opened, and who takes the player there.</summary>
public sealed class EventSign : Component
{
    private const float Seconds = 5;

    [Authored] private Headline plate = null!;
    [Authored] private Label title = null!;
    [Authored] private SoundSource sound = null!;

    private bool isHeard = true;

    protected override void OnCreated() => ClientGenericActions.onClientReceiveChatMessage += Hear;

    protected override void OnDestroyed() => ClientGenericActions.onClientReceiveChatMessage -= Hear;

    protected override void OnFrame()
    {
        if (isHeard || !plate.IsRead)
            return;
        isHeard = true;
        sound.Play();
    }

    /// <summary>Whether it says the same as the message.</summary>
    public static bool Tells(ChatMessage message) => FindOpened(message) is not null;

    private void Hear(ChatMessage message)
    {
        if (FindOpened(message) is not { } opened)
            return;
        title.Text = LocalizeManager.Instance.GetText(opened.EventName);
        isHeard = false;
        plate.Begin(Seconds);
    }

    private static ITimedMap? FindOpened(ChatMessage message) =>
        // Who is in one already knows.
        message.channel != ChatChannel.System || BaseGameNetworkManager.CurrentMapInfo is ITimedMap ? null
        : GameInstance.MapInfos.Values.OfType<ITimedMap>().LastOrDefault(map => ServerSentences.Says(message.message, map.Opening));
}
