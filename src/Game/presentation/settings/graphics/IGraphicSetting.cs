namespace GraphicSettings;

/// <summary>One choice of a settings screen.</summary>
public interface IGraphicSetting
{
    /// <summary>A change counts at once, not only when <see cref="Apply"/> is called.</summary>
    bool ApplyImmediately { get; set; }

    void Apply();
}
