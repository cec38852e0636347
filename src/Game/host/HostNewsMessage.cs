using Engine.Net;

namespace Torvane;

/// <summary>What a host tells its guests. Each reads it in his own language.</summary>
public partial struct HostNewsMessage : INetRecord
{
    public HostNews news;

    /// <summary>Whom it is about.</summary>
    public string name;
}

public enum HostNews : byte
{
    HasCome,
    HasLeft,

    /// <summary>To another map.</summary>
    Leads,
}
