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

    public ScrollView? rows;

    /// <summary>Of no use to whoever has no quests.</summary>
    public GameObject? filters;

    private int wanted;

    /// <summary>The one that is open.</summary>
    public static QuestDialogPopup? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>Also if it isn't marked and only those are listed.</summary>
    public void ShowQuest(int dataId)
    {
        wanted = dataId;
        if (Choose(quest => quest.dataId == dataId))
            return;
        toggleShowOnlyTracking?.IsOn = false;
        Choose(quest => quest.dataId == dataId);
    }

    /// <summary>For a button.</summary>
    public void ShowAll() => toggleShowOnlyTracking?.IsOn = false;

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
        Instance = this;
        Initialized();
        SetToggle();
        // What is done comes first in the list, and there will be much of it.
        if (wanted == 0)
            Choose(quest => !quest.isComplete);
        else
            ShowQuest(wanted);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        filters?.SetActive(GameInstance.PlayingCharacter is { Quests.Count: > 0 });
    }

    private bool Choose(Predicate<CharacterQuest> isMeant)
    {
        if (uiCharacterQuest?.CacheSelectionManager is not { } list)
            return false;
        for (var i = 0; i < list.Count; i++)
        {
            if (list.Get(i) is not { Data: { } quest } row || !isMeant(quest))
                continue;
            row.OnClickSelect();
            rows?.Show((RectTransform)row.Transform);
            return true;
        }
        return false;
    }

    private static void Bind(Toggle? toggle, string preference, Action<bool> show)
    {
        toggle?.onValueChanged.Set(isOn =>
        {
            Preferences.SetInt(preference, isOn ? 1 : 0);
            show(isOn);
        });
    }
}
