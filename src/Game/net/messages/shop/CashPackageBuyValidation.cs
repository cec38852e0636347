using Engine.Net;

namespace Torvane;

public partial struct RequestCashPackageBuyValidationMessage : INetRecord
{
    public int dataId;
    public byte platform;
    public string receipt;
}

public partial class ResponseCashPackageBuyValidationMessage : ResponseMessageWithData
{
    public int dataId;
    public int cash;
}
