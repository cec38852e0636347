using Engine.Net;

namespace Torvane;

/// <summary>One line of chat. Who says it, and where, is filled in by the server, never taken from a client.</summary>
public partial struct ChatMessage : INetRecord
{
    public ChatChannel channel;
    public string message;
    public string senderUserId;
    public string senderId;
    public string senderName;
    public string receiverUserId;
    public string receiverId;
    public string receiverName;
    public int guildId;
    public string guildName;

    /// <summary>The party or guild that hears it.</summary>
    public int channelId;

    public bool sendByServer;

    /// <summary>Unix milliseconds.</summary>
    public long timestamp;

    /// <summary>By the clock of the device that hears it, which may be another than the server's.</summary>
    public double heardAt;

    /// <summary>A plate over the world says it just now, so only the whole chat has it.</summary>
    public bool isOnPlate;

    /// <summary>Nobody has said it.</summary>
    public readonly bool IsNews => sendByServer || channel == ChatChannel.System;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte((byte)channel);
        writer.WriteString(message);
        writer.WriteString(senderUserId);
        writer.WriteString(senderId);
        writer.WriteString(senderName);
        writer.WriteString(receiverUserId);
        writer.WriteString(receiverId);
        writer.WriteString(receiverName);
        writer.WritePackedInt(guildId);
        if (guildId > 0)
            writer.WriteString(guildName);
        if (channel is ChatChannel.Party or ChatChannel.Guild)
            writer.WritePackedInt(channelId);
        writer.WriteBool(sendByServer);
        writer.WritePackedLong(timestamp);
    }

    public void Deserialize(NetReader reader)
    {
        channel = (ChatChannel)reader.ReadByte();
        message = reader.ReadString();
        senderUserId = reader.ReadString();
        senderId = reader.ReadString();
        senderName = reader.ReadString();
        receiverUserId = reader.ReadString();
        receiverId = reader.ReadString();
        receiverName = reader.ReadString();
        guildId = reader.ReadPackedInt();
        if (guildId > 0)
            guildName = reader.ReadString();
        if (channel is ChatChannel.Party or ChatChannel.Guild)
            channelId = reader.ReadPackedInt();
        sendByServer = reader.ReadBool();
        timestamp = reader.ReadPackedLong();
    }
}
