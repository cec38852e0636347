namespace Torvane.MMO;

/// <summary>The client's way into the cluster. There is one for the whole run, if there is a cluster.</summary>
public partial class MMOClientInstance : Component
{
    public MmoNetworkSetting[] networkSettings = [];

    public static MMOClientInstance? Singleton { get => field.Exists() ? field : null; private set; }

    public MmoNetworkSetting[] NetworkSettings => networkSettings;

    protected override void OnCreated()
    {
        if (Singleton is not null)
        {
            GameObject.Destroy();
            return;
        }
        Singleton = this;
        GameObject.KeepAcrossScenes();
    }
}
