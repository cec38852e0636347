namespace GraphicSettings;

/// <summary>For a screen with a button that makes all choices count at once.</summary>
public partial class GraphicSettingManager : Component
{
    private IGraphicSetting[] _graphicSettings = [];

    public void Apply()
    {
        foreach (var setting in _graphicSettings)
            setting.Apply();
    }

    protected override void OnStarted() => _graphicSettings = [.. GameObject.GetAllInChildren<IGraphicSetting>(includeInactive: true)];
}
