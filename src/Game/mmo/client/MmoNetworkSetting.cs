namespace Torvane.MMO;

/// <summary>One central server that players can choose.</summary>
public partial class MmoNetworkSetting : BaseGameData
{
    public string networkAddress = "127.0.0.1";
    public int networkPort = 6000;

    /// <summary>The account service, for those who register or leave for good.</summary>
    public string registerApi = "";
}
