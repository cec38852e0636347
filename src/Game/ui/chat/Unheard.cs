namespace Torvane;

/// <summary>Whoever speaks where nobody is near learns why there is no answer, and how to be heard. He needn't read it each time.</summary>
public sealed class Unheard : Component
{
    private const double Pause = 300;

    private bool hasSpoken;
    private double next;

    protected override void OnEnabled() => ClientGenericActions.onClientReceiveChatMessage += Note;

    protected override void OnDisabled() => ClientGenericActions.onClientReceiveChatMessage -= Note;

    // When his own line stands there.
    protected override void OnFrame()
    {
        if (!hasSpoken)
            return;
        hasSpoken = false;
        if (Time.UnscaledNow < next || GameInstance.PlayingCharacterEntity is not { } player || player.FindListeners().Count > 0)
            return;
        next = Time.UnscaledNow + Pause;
        ClientGenericActions.Record(LocalizeManager.Instance.GetText("TEXT_NOBODY_NEAR"));
    }

    private void Note(ChatMessage message) =>
        hasSpoken |= message.channel == ChatChannel.Local
            && message.senderId == GameInstance.PlayingCharacterEntity?.Id
            && !LanRpgNetworkManager.IsForOne;
}
