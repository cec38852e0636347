namespace Brevant;

/// <summary>Where buttons stand at the lower edge of a panel, in units.</summary>
internal static class PanelFoot
{
    public const float ButtonHeight = 36;

    /// <summary>Clear of the frame's carvings.</summary>
    public const float AboveFrame = 20;
}
