namespace Torvane;

/// <summary>One row of the first key bindings.</summary>
public struct InputSetting
{
    public string keyName;
    public int keyCode;
}
