/*
 * Chooses a whole quality level and stores it with a flag that tells whether a detail was changed
 * afterwards. Choose clears the flag; MarkAsCustomLevel, called by OptionSetting and SliderSetting
 * after they store a detail, sets it. Stored.Detail lets details be loaded only while the flag is
 * set, so choosing a level puts stored details out of use without deleting them.
 */
using Engine.Pictures;
using Engine.Storage;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>Several details of the picture at once.</summary>
public partial class QualityLevelSetting : Component, IGraphicSetting
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_QUALITY_LEVEL";
    public const string SAVE_KEY_CUSTOM_LEVEL = "GRAPHIC_SETTING_QUALITY_LEVEL_CUSTOM";

    public int setting;
    public bool applyImmediately = true;

    /// <summary>One for each level, in their order.</summary>
    public List<QulityLevelToggle> qulityToggleList = [];

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    public static int GetQualitySetting() => Preferences.GetInt(SAVE_KEY);

    public static bool IsCustomQualityLevel() => Preferences.GetInt(SAVE_KEY_CUSTOM_LEVEL) > 0;

    public static void MarkAsCustomLevel()
    {
        // Stores the level in force if none was chosen yet, so that the next Load starts from the
        // level whose detail was changed.
        if (!Preferences.Has(SAVE_KEY))
            Preferences.SetInt(SAVE_KEY, Quality.Level);
        Quality.Keep();
        Preferences.SetInt(SAVE_KEY_CUSTOM_LEVEL, 1);
    }

    public static void Load()
    {
        if (Preferences.Has(SAVE_KEY))
            Quality.Choose(GetQualitySetting());
    }

    public void Apply() => Choose(setting);

    internal static void Choose(int level)
    {
        Quality.Choose(level);
        Preferences.SetInt(SAVE_KEY, level);
        Preferences.SetInt(SAVE_KEY_CUSTOM_LEVEL, 0);
    }

    protected override void OnCreated() => Show(Preferences.Has(SAVE_KEY) ? GetQualitySetting() : Quality.Level);

    // Until the player chooses, the window may choose for him.
    protected override void OnFrame()
    {
        if (Quality.IsOpen && setting != Quality.Level)
            Show(Quality.Level);
    }

    protected override void OnStarted()
    {
        foreach (var entry in qulityToggleList)
        {
            entry.Toggle?.onValueChanged.Set(isOn =>
            {
                // The event also comes when a toggle is switched off; only the one switched on
                // chooses.
                if (!isOn)
                    return;
                setting = entry.QualityLevel;
                Apply();
            });
        }
    }

    private void Show(int level)
    {
        setting = level;
        // A level without an entry is still kept in setting, but no toggle is switched on.
        if (setting >= 0 && setting < qulityToggleList.Count)
            qulityToggleList[setting].Toggle?.SetSilently(true);
    }

    public sealed class QulityLevelToggle
    {
        /// <summary>
        /// Show finds the toggle by its place in the list, so the entry at place 2 must have level
        /// 2 here.
        /// </summary>
        public int QualityLevel;
        public Toggle? Toggle;
    }
}
