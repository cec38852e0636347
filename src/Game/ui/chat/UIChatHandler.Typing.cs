using Engine.Widgets;

namespace Torvane;

// A command in front says who is to hear it; it stays in the field for the next line.
public partial class UIChatHandler
{
    public string globalCommand = "/a";
    public string whisperCommand = "/w";
    public string partyCommand = "/p";
    public string guildCommand = "/g";
    public string systemCommand = "/s";
    public EntryClickResponseMode entryClickResponseMode;
    public GameObject[] enterChatActiveObjects = [];
    public InputFieldWrapper? uiReceiverField;
    public InputFieldWrapper? uiMessageField;

    [RunTime] public Action<UIChatMessage>? onClickChatEntry;

    // Whose line was clicked last: others may have his name.
    private (string Name, string Id) picked;
    private int nearbyInParty;
    private bool movingToEnd;
    private bool wasTyping;

    public enum EntryClickResponseMode
    {
        SetWhisterAsCommand = 0,
        SetWhisterReceiverToField = 1,
        Custom = 2,
    }

    public bool EnterChatFieldVisible { get; set; }

    public string EnterChatReceiver { get => uiReceiverField?.text ?? ""; set => uiReceiverField?.text = value; }

    public string EnterChatMessage { get => uiMessageField?.text ?? ""; set => uiMessageField?.text = value; }

    public void ShowEnterChatField()
    {
        SetFieldActive(true);
        ChooseParty();
        uiMessageField?.ActivateInputField();
        uiMessageField?.MoveTextEnd(false); // the next letter may come before the next frame of this
        movingToEnd = uiMessageField is not null;
        wasTyping = uiMessageField is { isFocused: true }; // Escape may come in the next frame
    }

    /// <summary>Goes on with a line that was begun elsewhere. Whoever was to hear it there still does.</summary>
    public void TakeOver(UIChatHandler other)
    {
        var text = other.EnterChatMessage.TrimStart();
        if (text.Length == 0)
            return;
        var isTyping = other.uiMessageField is { isFocused: true };
        SetFieldActive(true);
        picked = other.picked;
        EnterChatMessage = other.ReadCommands(text).Start > 0 ? text : other.CommandOfChannel + text;
        if (isTyping)
            ShowEnterChatField();
    }

    public void HideEnterChatField()
    {
        SetFieldActive(false);
        if (uiMessageField is null)
            return;
        uiMessageField.DeactivateInputField();
        Focus.Set(null);
    }

    public void ToggleEnterChatField()
    {
        if (EnterChatFieldVisible)
            HideEnterChatField();
        else
            ShowEnterChatField();
    }

    public void SendChatMessage()
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        var text = EnterChatMessage.Trim();
        var (channel, receiver, command, start) = ReadCommands(text);
        if (start >= text.Length)
        {
            EnterChatMessage = text.Length > 0 ? text + " " : "";
            HideEnterChatField();
            return;
        }
        EnterChatMessage = text[command..start];
        nearbyInParty = channel == ChatChannel.Local ? GameInstance.JoinedParty?.id ?? 0 : 0;
        if (channel == ChatChannel.Whisper && uiReceiverField is not null)
            receiver = EnterChatReceiver;
        GameInstance.ClientChatHandlers?.SendChatMessage(new()
        {
            channel = channel,
            message = text[start..],
            senderName = player.CharacterName,
            receiverName = receiver,
            receiverId = receiver.Length > 0 && receiver == picked.Name ? picked.Id : "",
        });
        HideEnterChatField();
    }

    /// <summary>What is typed now is for him.</summary>
    public void Whisper(string name, string id)
    {
        picked = (name, id);
        ShowEnterChatField();
        EnterChatMessage = $"{whisperCommand} {name} ";
    }

    public void OnClickEntry(UIChatMessage? line)
    {
        if (!line.Exists() || string.IsNullOrEmpty(line.Data.senderName))
            return;
        switch (entryClickResponseMode)
        {
            case EntryClickResponseMode.SetWhisterAsCommand:
                Whisper(line.Data.senderName, line.Data.senderId ?? "");
                break;
            case EntryClickResponseMode.SetWhisterReceiverToField:
                picked = (line.Data.senderName, line.Data.senderId ?? "");
                ShowEnterChatField();
                EnterChatReceiver = line.Data.senderName;
                break;
            case EntryClickResponseMode.Custom:
                onClickChatEntry?.Invoke(line);
                break;
        }
    }

    private string CommandOfChannel => chatChannel switch
    {
        ChatChannel.Global => globalCommand + " ",
        ChatChannel.Party => partyCommand + " ",
        ChatChannel.Guild => guildCommand + " ",
        ChatChannel.System => systemCommand + " ",
        _ => "",
    };

    /// <summary>
    /// The channel, who is whispered to, where the command for that begins, and where the message does. The last line has left
    /// its command in the field, so there may be several; the last one counts.
    /// </summary>
    private (ChatChannel Channel, string Receiver, int Command, int Start) ReadCommands(string text)
    {
        var (channel, receiver, command, start) = (chatChannel, "", 0, 0);
        while (start < text.Length && ReadCommand(text[start..]) is { } next)
            (channel, receiver, command, start) = (next.Channel, next.Receiver, start, start + next.Length);
        return (channel, receiver, command, start);
    }

    private (ChatChannel Channel, string Receiver, int Length)? ReadCommand(string text)
    {
        var parts = text.Split(' ', 3);
        var length = parts[0].Length + 1;
        if (parts[0] == whisperCommand)
            return parts.Length < 2 ? (ChatChannel.Whisper, "", length) : (ChatChannel.Whisper, parts[1], length + parts[1].Length + 1);
        return parts[0] == systemCommand ? (ChatChannel.System, "", length)
            : parts[0] == guildCommand ? (ChatChannel.Guild, "", length)
            : parts[0] == partyCommand ? (ChatChannel.Party, "", length)
            : parts[0] == globalCommand ? (ChatChannel.Global, "", length)
            : null;
    }

    // Nor does the command that the last line has left.
    private bool SaysNothing()
    {
        var text = EnterChatMessage.Trim();
        return ReadCommands(text).Start >= text.Length;
    }

    // In a party one talks to it, until one takes the command away to talk to whoever is near.
    private void ChooseParty()
    {
        if (chatChannel != ChatChannel.Local)
            return;
        var party = GameInstance.JoinedParty is { } joined && joined.CountMember() > 1 ? joined.id : 0;
        var text = EnterChatMessage.Trim();
        if (party == 0 && text == partyCommand)
            EnterChatMessage = "";
        else if (party != 0 && party != nearbyInParty && text.Length == 0)
            EnterChatMessage = partyCommand + " ";
    }

    private void SetFieldActive(bool isActive)
    {
        enterChatActiveObjects.SetActive(isActive);
        EnterChatFieldVisible = isActive;
    }

    private void OnTyped(string text)
    {
        if (!EnterChatFieldVisible && text.Length > 0)
            ShowEnterChatField();
    }

    // On release, so that the key that opens the field doesn't send it at once.
    private void FollowKeys()
    {
        // Escape closes the field. A click beside it only leaves it, but an empty one has nothing to wait for.
        var isTyping = uiMessageField is { isFocused: true };
        var isGivenUp = uiMessageField?.standardInputField is { WasGivenUp: true };
        if (wasTyping && !isTyping && EnterChatFieldVisible && (isGivenUp || SaysNothing()))
        {
            // Who gives up doesn't go on whispering with the next line.
            if (isGivenUp && SaysNothing())
                EnterChatMessage = "";
            if (Focus.IsTyping)
                SetFieldActive(false); // somewhere else, where the focus has to stay
            else
                HideEnterChatField();
        }
        wasTyping = isTyping;
        if (movingToEnd)
        {
            movingToEnd = false;
            uiMessageField?.MoveTextEnd(false);
        }
        // A line that was left waits for its writer, who may mean something else by now.
        if (uiMessageField?.standardInputField is { WasEnterLetGo: true } || isTyping && InputManager.GetKeyUp(enterChatKey))
            SendChatMessage();
        else if (InputManager.GetKeyUp(enterChatKey))
            ShowEnterChatField();
    }
}
