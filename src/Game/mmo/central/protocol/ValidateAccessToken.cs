using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestValidateAccessTokenMessage : INetRecord
{
    public string userId;
    public string accessToken;
}

public partial class ResponseValidateAccessTokenMessage : ResponseMessage
{
    public string userId = "";
    public string accessToken = "";

    /// <summary>In Unix seconds.</summary>
    public long unbanTime;
}
