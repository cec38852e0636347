/*
 * Connects the logic of OptionSetting with the mode of the screen, which is kept apart from the
 * quality level.
 */
using Engine.Devices;
using Engine.Storage;

namespace GraphicSettings;

/// <summary>A window, or the whole screen.</summary>
public partial class FullScreenSetting : OptionSetting<FullScreenMode>
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_FULL_SCREEN_MODE";

    protected override string Key => SAVE_KEY;

    protected override FullScreenMode Current { get => Screen.Mode; set => Screen.Mode = value; }

    protected override int Number => (int)setting;

    /// <summary>
    /// Keeps Apply from marking the quality as custom, and so Load needs only the key.
    /// </summary>
    protected override bool IsDetail => false;

    public static void Load()
    {
        if (Preferences.Has(SAVE_KEY))
            Screen.Mode = (FullScreenMode)Preferences.GetInt(SAVE_KEY);
    }
}
