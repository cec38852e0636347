namespace Engine.Web;

public enum WebResult
{
    InProgress,
    Success,

    /// <summary>No answer came.</summary>
    ConnectionError,

    /// <summary>The answer's status is 400 or above.</summary>
    ProtocolError,

    /// <summary>The answer came but can't be taken in.</summary>
    DataError,
}
