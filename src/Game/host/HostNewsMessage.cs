using Engine.Net;

namespace Torvane;

/// <summary>What a host tells its guests. Each reads it in his own language.</summary>
public partial struct HostNewsMessage : INetRecord
{
    public HostNews news;

    /// <summary>Whom it is about.</summary>
    public string name;

    /// <summary>Where somebody is taken.</summary>
    public string map;
}

public enum HostNews : byte
{
    HasCome,
    HasLeft,

    /// <summary>He didn't want to leave: his line or his game has failed.</summary>
    IsLost,

    /// <summary>Only he, to another map.</summary>
    Leads,

    /// <summary>To another map, now.</summary>
    TakesAlong,

    /// <summary>To whoever comes; several names, if there are several.</summary>
    IsHere,
}
