namespace Play;

/// <summary>The life of a party over a slow line: whatever one does, the other soon hears of it, and nobody waits without end.</summary>
public sealed class CompanyTests : TogetherTest
{
    private GuestProcess bob = null!;
    private string heard = "";
    private int heardByBob; // so much before

    [Fact]
    public void WhateverBecomesOfAPartyBothHearOfIt()
    {
        Host();
        Line = new(0, 0.15, 0, 3);
        bob = Invite("Guardian", "Bob");
        var id = bob.Character!.Id;
        ClientGenericActions.onClientReceiveChatMessage += Hear;

        // Whoever is refused isn't left alone in a party, or he couldn't be asked himself.
        Ask("refuse them");
        Until(() => GameInstance.JoinedParty is not null, "she founds no party");
        Until(() => GameInstance.JoinedParty is null, "she stays alone in it");
        Join();

        GameInstance.ClientPartyHandlers!.RequestChangePartySetting(new() { shareExp = false, shareItem = true }, null);
        BothHear("Only those who fight gain experience.", "Only those who fight gain experience.");
        GameInstance.ClientPartyHandlers.RequestChangePartyLeader(new() { memberId = id }, null);
        BothHear("Bob now leads the party.", "You now lead the party.");
        bob.Tell("leave the party"); // which ends with its leader
        BothHear("You are no longer in a party.", "You are no longer in a party.");

        Join();
        GameInstance.ClientPartyHandlers.RequestKickMemberFromParty(new() { memberId = id }, null);
        BothHear("Bob has left the party.", "You are no longer in a party.");

        // He drops out of the line, and comes back to his friends.
        Join();
        bob.Tell("leave");
        Until(() => !bob.Character.Exists(), "he stays");
        bob.Tell("join");
        Until(() => bob.Character.Exists() && bob["party"] == "Ada Bob", () => $"his party: {bob["party"]}");
        Assert.Equal("0", bob["errors"]);
    }

    public override void Dispose()
    {
        ClientGenericActions.onClientReceiveChatMessage -= Hear;
        base.Dispose();
    }

    private void Hear(ChatMessage message) => heard += $"{message.message} | ";

    private void Ask(string answer)
    {
        PartyQuestion.Ask(bob.Character!.Id, true, () => { });
        bob.Tell(answer);
    }

    private void Join()
    {
        Ask("join them");
        Until(() => bob["party"] == "Ada Bob" && GameInstance.JoinedParty?.CountMember() == 2, () => $"his party: {bob["party"]}");
        heard = "";
        heardByBob = bob["heard so far"]!.Length;
    }

    private void BothHear(string ada, string ofBob)
    {
        Until(() => heard.Contains(ada), () => $"she hears {heard}");
        Until(() => bob["heard so far"]![heardByBob..].Contains(ofBob), () => $"he hears {bob["heard so far"]}");
    }
}
