namespace Toolkit;

[Serializable]
public class RfidData
{
    public string? token;
}
