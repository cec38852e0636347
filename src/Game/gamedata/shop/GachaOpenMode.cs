namespace Torvane;

/// <summary>
/// Tells one draw from several, as one byte with fixed values.
/// </summary>
public enum GachaOpenMode : byte
{
    Single = 0,
    Multiple = 1,
}
