using Engine.Net;

namespace Torvane;

// How the timed events stand. A client keeps what it was told last.
public abstract partial class BaseGameNetworkManager
{
    public const ushort castleWarsMessageType = 2001;
    public const ushort battleRoyaleMessageType = 3001;

    public bool IsCastleWarsEnd { get; set; }

    // In the order of their ranks
    public Dictionary<string, int> GuildRaidWarsLadderDict { get; } = [];
    public Dictionary<string, int> PlayerGuildRaidWarsLadderDict { get; } = [];
    public Dictionary<string, int> PlayerBattleRoyaleLadderDict { get; } = [];

    // Only while the event's map is open
    public void RegisterCastleWarsMessages() => Client.RegisterMessage(castleWarsMessageType, HandleCastleWarsStatusAtClient);

    public void UnregisterCastleWarsMessage() => Client.UnregisterMessage(castleWarsMessageType);

    public void RegisterBattleRoyaleMessages() => Client.RegisterMessage(battleRoyaleMessageType, HandleBattleRoyaleStatusAtClient);

    public void UnregisterBattleRoyaleMessage() => Client.UnregisterMessage(battleRoyaleMessageType);

    public void SendCastleWarsStatus(long connectionId)
    {
        if (!IsServer || !CastleWarsController.Instance.Exists())
            return;
        var controller = CastleWarsController.Instance;
        Server.Send(connectionId, castleWarsMessageType, writer =>
        {
            writer.WriteBool(IsCastleWarsEnd);
            WriteLadder(writer, controller.GuildLadderDict);
            WriteLadder(writer, controller.PlayerLadderDict);
        });
    }

    public void SendBattleRoyaleStatus(long connectionId, BattleRoyaleMessage kind)
    {
        if (!IsServer || !BattleRoyaleController.Instance.Exists())
            return;
        var controller = BattleRoyaleController.Instance;
        var data = controller.GameData;
        Server.Send(connectionId, battleRoyaleMessageType, writer =>
        {
            writer.WriteInt((int)kind);
            switch (kind)
            {
                case BattleRoyaleMessage.CurrentData:
                    writer.WriteFloat(data.SafeAreaCenter.X);
                    writer.WriteFloat(data.SafeAreaCenter.Y);
                    writer.WriteFloat(data.CurrentSafeAreaScale);
                    writer.WriteInt(controller.AliveCount);
                    WriteLadder(writer, data.PlayerLadderDict);
                    break;
                case BattleRoyaleMessage.UpdateLadder:
                    WriteLadder(writer, data.PlayerLadderDict);
                    break;
                case BattleRoyaleMessage.UpdatePlayer:
                    writer.WriteInt(controller.AliveCount);
                    break;
            }
        });
    }

    protected void HandleCastleWarsStatusAtClient(MessageContext context)
    {
        if (IsServer || !CastleWarsController.Instance.Exists())
            return;
        var isEnd = context.Reader.ReadBool();
        var guilds = ReadLadder(context.Reader);
        var players = ReadLadder(context.Reader);
        if (context.Reader.IsBroken)
            return;
        IsCastleWarsEnd = isEnd;
        SetLadder(GuildRaidWarsLadderDict, guilds);
        SetLadder(PlayerGuildRaidWarsLadderDict, players);
    }

    protected void HandleBattleRoyaleStatusAtClient(MessageContext context)
    {
        if (IsServer || !BattleRoyaleController.Instance.Exists())
            return;
        var reader = context.Reader;
        var controller = BattleRoyaleController.Instance;
        switch ((BattleRoyaleMessage)reader.ReadInt())
        {
            case BattleRoyaleMessage.CurrentData:
                var (x, z, scale, aliveCount) = (reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat(), reader.ReadInt());
                var ladder = ReadLadder(reader);
                if (reader.IsBroken)
                    return;
                controller.SetSafeArea(x, z, scale);
                controller.GameData.AliveCount = aliveCount;
                SetLadder(PlayerBattleRoyaleLadderDict, ladder);
                break;
            case BattleRoyaleMessage.UpdateLadder:
                var newLadder = ReadLadder(reader);
                if (!reader.IsBroken)
                    SetLadder(PlayerBattleRoyaleLadderDict, newLadder.Where(entry => !string.IsNullOrWhiteSpace(entry.Name)));
                break;
            case BattleRoyaleMessage.UpdatePlayer:
                var count = reader.ReadInt();
                if (!reader.IsBroken)
                    controller.GameData.AliveCount = count;
                break;
        }
    }

    private static void WriteLadder(NetWriter writer, Dictionary<string, int> ladder)
    {
        writer.WriteInt(ladder.Count);
        foreach (var (name, score) in ladder)
        {
            writer.WriteString(name);
            writer.WriteInt(score);
        }
    }

    private static List<(string Name, int Score)> ReadLadder(NetReader reader)
    {
        var entries = new List<(string, int)>();
        for (var count = reader.ReadCount(); count > 0; count--)
            entries.Add((reader.ReadString(), reader.ReadInt()));
        return entries;
    }

    // Of a name that comes twice the first score stays.
    private static void SetLadder(Dictionary<string, int> ladder, IEnumerable<(string Name, int Score)> entries)
    {
        ladder.Clear();
        foreach (var (name, score) in entries)
            ladder.TryAdd(name, score);
    }
}
