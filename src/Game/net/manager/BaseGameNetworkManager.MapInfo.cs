using Engine.Net;

namespace Torvane;

// Which map is played, with what rules, and what time it is there.
public abstract partial class BaseGameNetworkManager
{
    public void SendMapInfo()
    {
        foreach (var player in Players)
            SendMapInfo(player.ConnectionId);
    }

    public void SendMapInfo(long connectionId)
    {
        if (!IsServer || !CurrentMapInfo.Exists())
            return;
        Server.Send(connectionId, GameNetworkingConsts.UpdateMapInfo, WriteMapInfo);
    }

    public void SetMapInfo(string mapName)
    {
        if (GameInstance.MapInfos.TryGetValue(mapName, out var mapInfo))
            SetMapInfo(mapInfo);
        else
            CurrentMapInfo = null;
    }

    public void SetMapInfo(BaseMapInfo? mapInfo)
    {
        if (!mapInfo.Exists())
            return;
        CurrentMapInfo = mapInfo;
        SendMapInfo();
    }

    public void SendTimeOfDay()
    {
        if (IsServer)
            Server.SendToAll(GameNetworkingConsts.UpdateTimeOfDay, MakeTimeOfDay());
    }

    public void SendTimeOfDay(long connectionId)
    {
        if (IsServer)
            Server.Send(connectionId, GameNetworkingConsts.UpdateTimeOfDay, MakeTimeOfDay());
    }

    protected void HandleUpdateMapInfoAtClient(MessageContext context)
    {
        if (IsServer)
            return;
        var reader = context.Reader;
        var message = reader.ReadRecord<UpdateMapInfoMessage>();
        if (reader.IsBroken)
            return;
        SetMapInfo(message.mapName);
        if (!CurrentMapInfo.Exists())
        {
            Log.Error($"Cannot find map info: {message.mapName}, it will create new map info to use, it can affect players' experience.");
            CurrentMapInfo = new MapInfo { Id = message.mapName };
            return;
        }
        var className = ClassNameOf(CurrentMapInfo);
        if (className != message.className)
        {
            Log.Error($"Invalid map info expect: {message.className}, found {className}, it can affect players' experience.");
            return;
        }
        CurrentMapInfo.Deserialize(reader);
        this.InvokeInstanceDevExtMethods("ReadMapInfoExtra", reader);
        foreach (var component in ManagerComponents)
            component.ReadMapInfoExtra(this, reader);
    }

    protected void HandleUpdateDayNightTimeAtClient(MessageContext context)
    {
        if (IsServer)
            return;
        var message = context.Reader.ReadRecord<UpdateTimeOfDayMessage>();
        if (!context.Reader.IsBroken)
            GameInstance.Singleton.DayNightTimeUpdater.SetTimeOfDay(message.timeOfDay);
    }

    private static UpdateTimeOfDayMessage MakeTimeOfDay() => new() { timeOfDay = GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay };

    private static string ClassNameOf(BaseMapInfo mapInfo) => mapInfo.GetType().FullName!;

    private void WriteMapInfo(NetWriter writer)
    {
        writer.WriteRecord(new UpdateMapInfoMessage { mapName = CurrentMapInfo!.Id, className = ClassNameOf(CurrentMapInfo) });
        CurrentMapInfo.Serialize(writer);
        this.InvokeInstanceDevExtMethods("WriteMapInfoExtra", writer);
        foreach (var component in ManagerComponents)
            component.WriteMapInfoExtra(this, writer);
    }
}
