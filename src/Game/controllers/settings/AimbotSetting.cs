using Engine.Storage;
using Engine.Widgets;

namespace GraphicSettings;

/// <summary>How the camera helps with aiming: 0 moves the aim onto an enemy, 1 turns the view towards it, others don't help.</summary>
public partial class AimbotSetting : Component, IGraphicSetting
{
    public const string SAVE_KEY = "AIM_TYPE_SETTING";

    private static int currentIndex;

    public bool applyImmediately = true;

    /// <summary>One for each way, in their order.</summary>
    public List<Toggle> toggle = [];

    public bool ApplyImmediately { get => applyImmediately; set => applyImmediately = value; }

    public static bool GetIsOnAimBot() => currentIndex == 0;

    public static bool GetIsOnAimAssist() => currentIndex == 1;

    public static void Load() => currentIndex = Preferences.GetInt(SAVE_KEY);

    public void Apply()
    {
        Preferences.SetInt(SAVE_KEY, currentIndex);
        LiveCamera.Controls?.SetAimBot(GetIsOnAimBot());
        LiveCamera.Controls?.SetAimAssist(GetIsOnAimAssist());
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < toggle.Count; i++)
        {
            var way = i;
            toggle[i].SetSilently(i == currentIndex);
            toggle[i].onValueChanged.Set(isOn =>
            {
                if (!isOn)
                    return;
                currentIndex = way;
                Apply();
            });
        }
    }
}
