using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>All of the player's quests. Which of them he wants to see is remembered.</summary>
public partial class QuestDialogPopup : BaseDialog
{
    public const string saveToggleHideCompleteQuests = "saveToggleHideCompleteQuests";
    public const string saveToggleShowOnlyTrackingQuests = "saveToggleShowOnlyTrackingQuests";

    public Toggle? toggleHideFinishedQuest;
    public Toggle? toggleShowOnlyTracking;
    public UICharacterQuests? uiCharacterQuest;

    public void Initialized()
    {
        Bind(toggleHideFinishedQuest, saveToggleHideCompleteQuests, isOn =>
        {
            Log.Info($"toggleHideFinishedQuest{isOn}");
            uiCharacterQuest?.HideCompleteQuest = isOn;
        });
        Bind(toggleShowOnlyTracking, saveToggleShowOnlyTrackingQuests, isOn =>
        {
            Log.Info($"toggleShowOnlyTracking{isOn}");
            uiCharacterQuest?.ShowOnlyTrackingQuests = isOn;
        });
    }

    public void SetToggle()
    {
        toggleHideFinishedQuest?.IsOn = Preferences.GetInt(saveToggleHideCompleteQuests) == 1;
        toggleShowOnlyTracking?.IsOn = Preferences.GetInt(saveToggleShowOnlyTrackingQuests) == 1;
    }

    protected override void OnStarted()
    {
        Initialized();
        SetToggle();
    }

    private static void Bind(Toggle? toggle, string preference, Action<bool> show)
    {
        toggle?.onValueChanged.RemoveAll();
        toggle?.onValueChanged.Add(isOn =>
        {
            Preferences.SetInt(preference, isOn ? 1 : 0);
            show(isOn);
        });
    }
}
