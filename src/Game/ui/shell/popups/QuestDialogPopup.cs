/*
 * Lists the player's quests with two filters and can bring one quest into view. Each toggle's
 * handler stores its state in Preferences and passes it on to the list. OnStarted binds the
 * handlers, then restores the toggles and chooses a row last, because the filters decide which
 * rows there are.
 */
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

    /// <summary>Of no use to whoever has no quests.</summary>
    public GameObject? filters;

    /// <summary>
    /// The quest last asked for, 0 if none. It is kept so that ShowQuest can be called before
    /// OnStarted, which then asks again.
    /// </summary>
    private int wanted;

    /// <summary>The one that is open.</summary>
    public static QuestDialogPopup? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>Also if it isn't marked and only those are listed.</summary>
    public void ShowQuest(int dataId)
    {
        wanted = dataId;
        if (Choose(uiCharacterQuest?.FindRow(dataId)))
            return;
        // The row may be missing because only tracked quests are listed. Switching that off runs
        // the toggle's handler, which also stores the choice, and then the search is repeated. The
        // filter for finished quests is left alone.
        toggleShowOnlyTracking?.IsOn = false;
        Choose(uiCharacterQuest?.FindRow(dataId));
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
        // The handlers must be bound by now: a stored 1 has to reach the list through them, not
        // just light the toggle.
        SetToggle();
        if (wanted == 0)
            Choose(uiCharacterQuest?.CacheSelectionManager.SelectedUI);
        else
            ShowQuest(wanted);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Without a playing character the pattern fails too, and the filters are hidden.
        filters?.SetActive(GameInstance.PlayingCharacter is { Quests.Count: > 0 });
    }

    private bool Choose(UICharacterQuest? row)
    {
        // False lets ShowQuest try a second time. True means only that the row was found; the
        // scrolling goes on by itself.
        if (!row.Exists())
            return false;
        row.OnClickSelect();
        FirstCraft.ScrollTo(row).Forget();
        return true;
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
