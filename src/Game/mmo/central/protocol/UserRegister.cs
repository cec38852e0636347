using Engine.Net;

namespace Torvane.MMO;

public partial struct RequestUserRegisterMessage : INetRecord
{
    public string username;
    public string password;
    public string email;
}

public partial class ResponseUserRegisterMessage : ResponseMessage;
