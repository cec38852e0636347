/*
 * Stores the wanted frame rate and hands it to the main loop. Each entry of the list joins a
 * toggle with a rate, and switching the toggle on applies that rate. The quality level isn't
 * touched, so the rate is no custom detail.
 */
using Engine.Storage;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>How many pictures a second.</summary>
public partial class TargetFramerateSetting : Component, IGraphicSetting
{
    public const string SAVE_KEY = "GRAPHIC_SETTING_TARGET_FRAME_RATE";

    private const int Usual = 30;

    public bool applyImmediately = true;
    public int currentFPS;
    public List<TragetFPS> tragetFpsList = [];

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    public static int GetCurrentFPS() => Preferences.GetInt(SAVE_KEY, Usual);

    /// <summary>What draws nothing has a pace of its own.</summary>
    public static void Load()
    {
        if (MainLoop.HasWindow)
            MainLoop.TargetFrameRate = GetCurrentFPS();
    }

    public void Apply()
    {
        MainLoop.TargetFrameRate = currentFPS;
        Preferences.SetInt(SAVE_KEY, currentFPS);
    }

    protected override void OnStarted()
    {
        foreach (var entry in tragetFpsList)
        {
            entry.toggle?.onValueChanged.Set(isOn =>
            {
                // Switching a toggle off chooses nothing.
                if (!isOn)
                    return;
                currentFPS = entry.FPS;
                Apply();
            });
        }
        currentFPS = GetCurrentFPS();
        // A stored rate that no entry has, such as 45 beside 30 and 60, leaves the toggles alone.
        // IsOn isn't the silent way, so the handler above may run and store the same rate again.
        tragetFpsList.Find(entry => entry.FPS == currentFPS)?.toggle?.IsOn = true;
    }

    public sealed class TragetFPS
    {
        public int FPS;
        public Toggle? toggle;
    }
}
