/*
 * Chooses how canvases scale from the shape of the window. OnFrame notices a change of screen
 * size, and UpdateCanvasScalers then looks up a match value for the aspect and writes it to the
 * listed canvases. A canvas added later gets its value at the next change of size or through a
 * direct call.
 */
using Engine.Devices;
using Engine.Widgets;

namespace UtilsComponents;

/// <summary>How widgets grow in windows of unusual shapes.</summary>
public partial class CanvasScalerSetupByAspectRatio : Component
{
    private const float Tolerance = 0.025f;

    public float defaultMatchWidthOrHeight = 1;
    public List<Setting> settings = [];
    public List<Canvas> scalers = [];

    private float _dirtyWidth;
    private float _dirtyHeight;

    public float GetSetting(float aspect)
    {
        settings.Sort(static (a, b) => a.Aspect.CompareTo(b.Aspect));
        foreach (var setting in settings)
        {
            // The tolerance is relative: for 16:9 it is 1.778 * 0.025 = 0.044, so settings from
            // about 1.733 to 1.822 fit. Of several that fit, the sorting lets the lowest aspect
            // win.
            if (Math.Abs(setting.Aspect - aspect) < aspect * Tolerance)
                return setting.matchWidthOrHeight;
        }
        return defaultMatchWidthOrHeight;
    }

    public void UpdateCanvasScalers()
    {
        var match = GetSetting(_dirtyWidth / _dirtyHeight);
        foreach (var scaler in scalers)
            UpdateCanvasScaler(scaler, match);
    }

    public void UpdateCanvasScaler(Canvas? scaler, float match)
    {
        if (scaler.Exists())
            scaler.Match = match;
    }

    protected override void OnFrame()
    {
        // A height of 0 would spoil the division in UpdateCanvasScalers.
        if (Screen.Height <= 0 || (Screen.Width, Screen.Height) == (_dirtyWidth, _dirtyHeight))
            return;
        (_dirtyWidth, _dirtyHeight) = (Screen.Width, Screen.Height);
        UpdateCanvasScalers();
    }

    public partial class Setting
    {
        public int width;
        public int height;
        public float matchWidthOrHeight;

        public float Aspect => (float)width / Math.Max(1, height);
    }
}
