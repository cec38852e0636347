/*
 * Checks that the server, not the client, decides who a chat message is from and who hears it. Say
 * sends a message as the client on connection 0, steps the host and returns what reached the
 * Listener, which takes the place of the server's chat handler. The whisper tests add the default
 * chat handler and call it directly, then look at received, which collects what comes back to the
 * client. Tests that need another order of names take the character out and register it again.
 */
namespace Net;

/// <summary>Nobody speaks for another.</summary>
public sealed class ChatTests : HostTest
{
    private sealed class Listener : Component, IServerChatHandlers
    {
        public List<ChatMessage> Heard { get; } = [];

        public void OnChatMessage(ChatMessage message) => Heard.Add(message);

        /// <summary>
        /// Accepts by name alone, so the announcer test can show that a player with that name still
        /// gets nowhere.
        /// </summary>
        public bool CanSendSystemAnnounce(string sender) => sender is "SYSTEM_ANNOUNCER" or "Master";

        public void SystemDirectMessage(long connectionId, ChatMessage message) { }
    }

    private readonly Listener listener;
    private readonly List<ChatMessage> received = [];
    private readonly PlayerCharacterData character = new() { Id = "c1", UserId = "u1", CharacterName = "Ada", PartyId = 4 };

    public ChatTests()
    {
        listener = Manager.GameObject.Add<Listener>();
        // The handlers are handed over before the host starts, and the character is registered on
        // connection 0 afterwards, since that is where the client speaks from.
        Manager.Use(listener, Manager.GameObject.Add<DefaultServerUserHandlers>());
        StartHost();
        Manager.ServerUserHandlers!.AddPlayerCharacter(0, character);
        ClientGenericActions.onClientReceiveChatMessage += received.Add;
    }

    public override void Dispose()
    {
        // The event is static and would go on filling this list in later tests. Delegates made
        // from the same method and the same list are equal, so this removes the one added in the
        // constructor.
        ClientGenericActions.onClientReceiveChatMessage -= received.Add;
        base.Dispose();
    }

    private ChatMessage[] Say(ChatMessage message)
    {
        listener.Heard.Clear();
        Manager.Client.Send(GameNetworkingConsts.Chat, message);
        Step(3);
        // A copy, so that the next call's Clear doesn't empty an earlier result.
        return [.. listener.Heard];
    }

    [Fact]
    public void The_server_says_who_speaks()
    {
        var heard = Assert.Single(Say(
            new() { channel = ChatChannel.Party, senderName = "Ada", senderId = "c9", senderUserId = "u9", guildId = 7, guildName = "Kings", message = "hi" }));
        // The claimed ids and guild are replaced by those of the registered character, and the
        // channel id becomes its party, 4.
        Assert.Equal(("c1", "u1", 0, "", 4, "hi"), (heard.senderId, heard.senderUserId, heard.guildId, heard.guildName, heard.channelId, heard.message));
        // An unknown name, an empty one, a message posing as the server's and the system channel
        // are all dropped.
        Assert.Empty(Say(new() { senderName = "Bob" }));
        Assert.Empty(Say(new() { senderName = "" }));
        Assert.Empty(Say(new() { senderName = "Ada", sendByServer = true }));
        Assert.Empty(Say(new() { senderName = "Ada", channel = ChatChannel.System }));
    }

    [Fact]
    public void A_line_is_one_line()
    {
        // A run of three line-break characters becomes a single space.
        Assert.Equal("a b", Assert.Single(Say(new() { senderName = "Ada", message = "a\n\r\nb" })).message);
        // The emoji takes two chars, so the text is 301 long. A cut at 300 would leave half a
        // character, so the whole emoji has to go.
        Assert.Equal(new string('a', 299), Assert.Single(Say(new() { senderName = "Ada", message = new string('a', 299) + "😀" })).message);
    }

    [Fact]
    public void Two_of_one_name_arent_taken_for_each_other()
    {
        // Taken out and added again so that the other Ada holds the name first. The speaker must
        // still be found by connection.
        Manager.ServerUserHandlers!.RemovePlayerCharacter(0);
        Manager.ServerUserHandlers.AddPlayerCharacter(5, new PlayerCharacterData { Id = "c5", UserId = "u5", CharacterName = "Ada", PartyId = 9 });
        Manager.ServerUserHandlers.AddPlayerCharacter(0, character);
        var heard = Assert.Single(Say(new() { channel = ChatChannel.Party, senderName = "Ada", message = "hi" }));
        Assert.Equal(("c1", 4), (heard.senderId, heard.channelId));
        Manager.ServerUserHandlers.RemovePlayerCharacter(5);
        // The name passes on to the remaining Ada when the first holder leaves.
        Assert.True(Manager.ServerUserHandlers.TryGetPlayerCharacterByName("Ada", out var found) && found == character);
    }

    [Fact]
    public void Twins_can_whisper_to_each_other()
    {
        Manager.ServerUserHandlers!.RemovePlayerCharacter(0);
        // Renamed while unregistered, so that the handlers register the new name.
        character.CharacterName = "Twin";
        Manager.ServerUserHandlers.AddPlayerCharacter(5, new PlayerCharacterData { Id = "c5", UserId = "u5", CharacterName = "Twin" });
        Manager.ServerUserHandlers.AddPlayerCharacter(0, character);
        var chat = Manager.GameObject.Add<DefaultServerChatHandlers>();
        foreach (var sender in (string[])["c5", "c1"])
            chat.OnChatMessage(new() { channel = ChatChannel.Whisper, senderName = "Twin", senderId = sender, receiverName = "Twin", message = sender });
        Step(2);
        // The client hears the other twin's whisper once, and its own once as the sender, although
        // both names are the same.
        Assert.Equal(["c5", "c1"], received.Select(message => message.message));
    }

    /// <summary>
    /// The character on connection 0 hears the whisper if its id was picked, or if none was picked
    /// and it had the name first. A picked id outweighs the order.
    /// </summary>
    [Theory]
    [InlineData(true, "", 1)]
    [InlineData(true, "c5", 0)]
    [InlineData(false, "", 0)]
    [InlineData(false, "c1", 1)]
    public void Only_who_had_the_name_first_or_was_picked_hears_a_whisper(bool isFirst, string picked, int heard)
    {
        if (!isFirst)
            Manager.ServerUserHandlers!.RemovePlayerCharacter(0);
        Manager.ServerUserHandlers!.AddPlayerCharacter(5, new PlayerCharacterData { Id = "c5", UserId = "u5", CharacterName = "Ada" });
        Manager.ServerUserHandlers.AddPlayerCharacter(0, character);
        var chat = Manager.GameObject.Add<DefaultServerChatHandlers>();
        chat.OnChatMessage(
            new() { channel = ChatChannel.Whisper, senderName = "Bob", senderId = "c6", receiverName = "Ada", receiverId = picked, message = "psst" });
        Step(2);
        Assert.Equal(heard, received.Count);
    }

    [Fact]
    public void The_announcer_is_the_server_whatever_players_are_called()
    {
        Manager.ServerUserHandlers!.RemovePlayerCharacter(0);
        character.CharacterName = "SYSTEM_ANNOUNCER";
        Manager.ServerUserHandlers.AddPlayerCharacter(0, character);
        // The channel is refused to clients even though the name would pass CanSendSystemAnnounce.
        Assert.Empty(Say(new() { senderName = "SYSTEM_ANNOUNCER", channel = ChatChannel.System }));
        Manager.ServerSendSystemAnnounce(ServerSentences.WarHasBegun);
        // Say has cleared the list, so this one message is the server's own announcement.
        Assert.Equal(ServerSentences.WarHasBegun, Assert.Single(listener.Heard).message);
    }

    [Fact]
    public void The_muted_are_told_so()
    {
        character.UnmuteTime = Time.UnixSeconds + 60;
        // The message doesn't reach the handler; the sender gets a system message in its place.
        Assert.Empty(Say(new() { senderName = "Ada" }));
        Assert.Equal((ChatChannel.System, "You have been muted."), (Assert.Single(received).channel, received[0].message));
    }
}
