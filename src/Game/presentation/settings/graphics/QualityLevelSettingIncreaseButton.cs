/*
 * Steps through the quality levels with one button and shows the name of the current one. The
 * place of a name in qualitySettings is the number of its level, which Apply passes to
 * QualityLevelSetting.Choose to be stored.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>One button that goes through the levels.</summary>
public partial class QualityLevelSettingIncreaseButton : Component, IGraphicSetting
{
    public bool applyImmediately = true;
    public string[] qualitySettings = ["Low", "Medium", "High"];
    public Label? text;
    public Label? tmpText;

    private int currentIndex;
    private Button _button = null!;

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    public void OnClick()
    {
        // With three names the steps are 0, 1, 2 and 0 again.
        currentIndex = currentIndex + 1 < qualitySettings.Length ? currentIndex + 1 : 0;
        Show();
        if (applyImmediately)
            Apply();
    }

    public void Apply() => QualityLevelSetting.Choose(currentIndex);

    protected override void OnCreated()
    {
        _button = Get<Button>()!;
        _button.onClick.Add(OnClick);
        currentIndex = Quality.Level;
        // There can be more levels than names: level 3 with three names starts at 0, and
        // applyImmediately then makes that the chosen level.
        if (currentIndex >= qualitySettings.Length)
        {
            currentIndex = 0;
            if (applyImmediately)
                Apply();
        }
        Show();
    }

    protected override void OnDestroyed() => _button.onClick.Remove(OnClick);

    private void Show()
    {
        var name = currentIndex < qualitySettings.Length ? qualitySettings[currentIndex] : "";
        text?.Text = name;
        tmpText?.Text = name;
    }
}
