namespace Net;

/// <summary>A host without a socket: server and client of one village in this process.</summary>
public abstract class HostTest : GameTest
{
    protected HostTest()
    {
        Time.Provider = new SteppedTime();
        Assets.Open(Visitor.Folder);
        Manager = VillageManager.Make();
        Manager.networkPort = 0;
    }

    private protected VillageManager Manager { get; }

    public override void Dispose()
    {
        Manager.StopHost();
        base.Dispose();
    }

    /// <summary>The client has entered and sees everything.</summary>
    private protected void StartHost()
    {
        Assert.True(Manager.StartHost(offline: true));
        Step(5);
        Assert.Single(Manager.Players, player => player.IsReady);
    }

    private protected Lamp SpawnLamp(long owner = -1, Vector3 position = default)
    {
        var lamp = Manager.Assets.GetObjectInstance(GameInstance.OtherNetworkObjectPrefabs.Keys.Single(), position, Quaternion.Identity)!.Get<Lamp>()!;
        Manager.Assets.NetworkSpawn(lamp.Identity, 0, owner);
        return lamp;
    }
}
