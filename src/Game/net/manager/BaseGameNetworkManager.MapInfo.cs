using Engine.Net;

namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    public void SendMapInfo(long connectionId) { }

    public void SendMapInfo() { }

    public void SendTimeOfDay(long connectionId) { }

    public void SendTimeOfDay() { }

    protected virtual void UpdateOnlineCharacters() { }
}
