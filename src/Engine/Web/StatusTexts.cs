/*
 * Turns a status number into a fixed text: numbers listed singly have their own, the others from
 * 418 to 499 and from 506 to 599 share one for each range, and whatever lies outside 400 to 599
 * gets the last. WebRequest shows the text as Error, WebFile inside its exception's message.
 */
namespace Engine.Web;

/// <summary>What players and logs read for an error status. They are matched elsewhere, so their wording stays.</summary>
internal static class StatusTexts
{
    /// <summary>
    /// 429 gives "Client Error", 507 "Server Error".
    /// </summary>
    public static string For(long status) => status switch
    {
        400 => "Bad Request",
        401 => "Unauthorized",
        402 => "Payment Required",
        403 => "Forbidden",
        404 => "Not Found",
        405 => "Method Not Allowed",
        406 => "Not Acceptable",
        407 => "Proxy Authentication Required",
        408 => "Request Timeout",
        409 => "Conflict",
        410 => "Gone",
        411 => "Length Required",
        412 => "Precondition Failed",
        413 => "Request Entity Too Large",
        414 => "Request-url Too Long",
        415 => "Unsupported Media Type",
        416 => "Requested Range Not Satisfiable",
        417 => "Expectation Failed",
        <= 499 and >= 418 => "Client Error",
        500 => "Internal Server Error",
        501 => "Not Implemented",
        502 => "Bad Gateway",
        503 => "Service Unavailable",
        504 => "Gateway Timeout",
        505 => "HTTP Version Not Supported",
        <= 599 and >= 506 => "Server Error",
        _ => "Unknow Error",
    };
}
