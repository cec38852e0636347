/*
 * Checks where a typed chat line goes, what the chat line offers next and how the history sums up
 * equal news. Where the receiver matters, the class puts itself in place of the client's chat
 * handler, so messages end in the list said instead of being sent. The other tests leave the
 * handler alone and read the history or the lines on the screen.
 */
using Brevant;
using Engine.Devices;

namespace Screens;

public sealed class ChatCommandTests : ScreenTest, IClientChatHandlers
{
    private readonly List<string> said = [];

    /// <summary>
    /// Channel, receiver and words make one text. Without a receiver the gap remains, as in \"Party
    /// : hello\", and the expected texts rely on it.
    /// </summary>
    void IClientChatHandlers.SendChatMessage(ChatMessage message) => said.Add($"{message.channel} {message.receiverName}: {message.message}");

    [Fact]
    public void WhateverTheChatStandsOnACommandIsNeverSaidAloud()
    {
        Enter();
        GameInstance.ClientChatHandlers = this;
        JoinParty();
        var chat = First<UIChatHandlerAll>();
        foreach (var channel in (ChatChannel[])[ChatChannel.Local, ChatChannel.Party, ChatChannel.Guild])
        {
            chat.chatChannel = channel;
            // This is what already stands in the line when the player starts to type. With \"/a \"
            // there and \"/p hello\" typed, the line is \"/a /p hello\", and the later command has
            // to win.
            foreach (var left in (string[])["", "/a ", "/p ", "/g ", "/s ", "/w Bob "])
            {
                // A null means that nothing may be sent: a command without words just chooses whom
                // the next line is for.
                foreach (var (typed, heard) in ((string, string?)[])[
                    ("/a hello", "Global : hello"), ("/p hello", "Party : hello"), ("/g hello", "Guild : hello"), ("/s hello", "System : hello"),
                    ("/w Cleo hello", "Whisper Cleo: hello"), ("/p", null), ("/w Cleo", null)])
                {
                    said.Clear();
                    chat.EnterChatMessage = left + typed;
                    chat.SendChatMessage();
                    Assert.Equal(heard is null ? [] : [heard], said);
                    // The next line goes the same way.
                    chat.EnterChatMessage += "and";
                    chat.SendChatMessage();
                    Assert.EndsWith(": and", said[^1]);
                    // The part before the colon names channel and receiver, \"Whisper Cleo\" for
                    // example. Where nothing was heard there is no such part, so it is written out
                    // for the two commands without words.
                    Assert.StartsWith(heard?[..heard.IndexOf(':')] ?? (typed == "/p" ? "Party " : "Whisper Cleo"), said[^1]);
                }
            }
        }
    }

    /// <summary>
    /// Two lines are spoken each time. A host whom nobody hears is told so after the first and not
    /// again; with Bob near, or in a game for one player, it isn't told.
    /// </summary>
    [Theory]
    [InlineData(GameStartType.Host, false, 1)]
    [InlineData(GameStartType.Host, true, 0)]
    [InlineData(GameStartType.SinglePlayer, false, 0)]
    public void WhoeverSpeaksWhereNobodyIsNearIsToldSoOnce(GameStartType game, bool isHeard, int times)
    {
        Enter();
        ((LanRpgNetworkManager)Manager).startType = game;
        // The history is static, so lines of earlier tests would be counted too.
        UIChatHistory.ChatMessages.Clear();
        if (isHeard)
            Bring("Bob");
        for (var i = 0; i < 2; i++)
        {
            First<UIChatHandlerAll>().EnterChatMessage = "hello";
            First<UIChatHandlerAll>().SendChatMessage();
            Step(5);
        }
        Assert.Equal(2, UIChatHistory.ChatMessages.Count(line => line.message == "hello"));
        Assert.Equal(times, UIChatHistory.ChatMessages.Count(line => line.message == LocalizeManager.Instance.GetText("TEXT_NOBODY_NEAR")));
    }

    [Fact]
    public void EqualNewsIsOneLineAlsoWithOthersBetween()
    {
        Enter();
        foreach (var news in new[] { "Bob kills Ada.", "Bob kills Ada.", "Cyd has left.", "Bob kills Ada." })
            ClientGenericActions.ClientReceiveChatMessage(new() { channel = ChatChannel.System, message = news, sendByServer = true });
        Step(3);
        // The three equal lines are counted in one, joined by no-break spaces, though other news
        // came between them.
        Assert.Contains(Scenes.FindAll<UIChatMessage>(), line => line.uiTextMessage?.text.Contains("Bob kills Ada.\u00a0x\u00a03") == true);
    }

    [Fact]
    public void AmongFriendsTheChatStandsOnThemUntilOneChoosesOthers()
    {
        Enter();
        GameInstance.ClientChatHandlers = this;
        JoinParty();
        Say("hello");
        Press(Key.Enter);
        Assert.Equal("/p ", First<UIChatHandlerAll>().EnterChatMessage);
        // Emptying the line takes the party's command away. That choice lasts: \"nobody\" is still
        // local although the party exists.
        First<UIChatHandlerAll>().EnterChatMessage = "";
        Type("is anybody here?");
        Press(Key.Enter);
        Step(3);
        Say("nobody");
        GameInstance.JoinedParty = null;
        Say("alone");
        Assert.Equal(["Party : hello", "Local : is anybody here?", "Local : nobody", "Local : alone"], said);
    }

    private void JoinParty()
    {
        GameInstance.JoinedParty = new PartyData(7, false, false, SocialCharacterData.Create(Hero));
        GameInstance.JoinedParty.AddMember(new SocialCharacterData { id = "Bob", characterName = "Bob" });
    }

    /// <summary>
    /// The first Enter opens the line and the second one sends it; the steps between give it time
    /// to open before the typing starts.
    /// </summary>
    private static void Say(string line)
    {
        Press(Key.Enter);
        Step(2);
        Type(line);
        Press(Key.Enter);
        Step(3);
    }
}
