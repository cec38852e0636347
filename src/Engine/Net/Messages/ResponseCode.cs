namespace Engine.Net;

public enum ResponseCode : byte
{
    Success,
    Timeout,
    Error,
    Unimplemented,
}
