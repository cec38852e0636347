/*
 * Shows the player's level as a percentage, 0.5 as 50, and looks each frame, so it follows a
 * slider and a reset alike.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The group's level in words.</summary>
public partial class AudioText : AudioComponent
{
    public string format = "{0}%";
    private Label label = null!;
    /// <summary>
    /// Below the slider's range, so the first frame fills the label.
    /// </summary>
    private float shown = -1;

    protected override void OnCreated() => label = Get<Label>()!;

    protected override void OnFrame()
    {
        var level = AudioManager.Singleton.GetVolumeLevelSetting(SettingId);
        if (level == shown)
            return;
        shown = level;
        label.Text = TextFormat.Format(format, TextFormat.Number(level * 100, "N0"));
    }
}
