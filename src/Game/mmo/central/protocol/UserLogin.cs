using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestUserLoginMessage : INetRecord
{
    public string username;
    public string password;
}

public partial class ResponseUserLoginMessage : ResponseMessage
{
    public string userId = "";
    public string accessToken = "";

    /// <summary>In Unix seconds.</summary>
    public long unbanTime;
}
