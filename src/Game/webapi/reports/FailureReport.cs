namespace Brevant;

/// <summary>What the studio's service gets, as JSON.</summary>
public sealed class FailureReport
{
    public string version = AppVersion.Text;
    public string system = Environment.OSVersion.ToString();
    public bool isFatal = true;
    public string text = "";
    public string stackTrace = "";
}
