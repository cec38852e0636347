using Engine.Net;
using Torvane;

namespace Brevant;

/// <summary>Who else plays in a host's game, wherever he is.</summary>
public sealed class PlayersHere : SocialList
{
    private const float Between = 2;

    private float countdown;

    protected override AuthoredEvent[] OwnChanges => [];

    protected override AuthoredEvent[] ChangesBy(UISocialCharacter row) => [row.onPartyInvitationSent];

    protected override void AskAgain()
    {
        countdown = Between;
        GameInstance.ClientFriendHandlers?.RequestFindCharacters(new() { characterName = "" }, (_, code, response) =>
        {
            if (code == ResponseCode.Success)
                ShowList(response.characters);
        });
    }

    // They come and go, and join other parties.
    protected override void OnFrame()
    {
        base.OnFrame();
        countdown -= Time.UnscaledDelta;
        if (countdown <= 0)
            AskAgain();
    }
}
