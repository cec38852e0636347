using Torvane;

namespace Brevant;

/// <summary>In the empty field of the chat: who hears a line, and how a party does.</summary>
public sealed class NearbyHint : Component
{
    private bool isInParty;
    private LocalizedTextUI text = null!;

    protected override void OnCreated() => text = Get<LocalizedTextUI>()!;

    protected override void OnFrame()
    {
        var isInParty = GameInstance.JoinedParty is not null;
        if (isInParty == this.isInParty)
            return;
        this.isInParty = isInParty;
        text.key = isInParty ? "TEXT_HEARD_NEARBY_NOT_BY_PARTY" : "TEXT_HEARD_NEARBY";
        text.SetLocalizedText();
    }
}
