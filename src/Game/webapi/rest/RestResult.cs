using Engine.Web;

namespace Torvane;

/// <summary>How a call to a JSON service went.</summary>
public class RestResult(WebRequest request)
{
    public long ResponseCode { get; } = request.Status;

    /// <summary>The service answered that it refuses.</summary>
    public bool IsHttpError { get; } = request.Result == WebResult.ProtocolError;

    /// <summary>No answer came.</summary>
    public bool IsNetworkError { get; } = request.Result is WebResult.ConnectionError or WebResult.DataError;

    public string StringContent { get; } = request.Text;

    public string Error { get; private protected set; } = request.Error;

    public bool HasFailed => IsHttpError || IsNetworkError;
}
