using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player is about to do, and the way to all of it.</summary>
public partial class QuestListPanel : BaseDialog
{
    public Button? openQuestButton;
    public UICharacterQuests? followed;

    /// <summary>Who has something for a player who has nothing to do.</summary>
    [Authored] private GameObject? next;

    private static readonly LiveList<QuestListPanel> open = [];

    /// <summary>What is seen beside the world now.</summary>
    internal static UICharacterQuests? Followed => open is [var panel, ..] ? panel.followed : null;

    public async Task OpenQuestPopup()
    {
        if (UIManager.Instance is { } ui)
            await ui.CreateDialog<QuestDialogPopup>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        open.Add(this);
    }

    protected override void OnDisabled()
    {
        open.Remove(this);
        base.OnDisabled();
    }

    protected override void OnStarted() => openQuestButton?.onClick.Add(() => OpenQuestPopup().Forget());

    // A heading without anything below it looks as if something were missing.
    protected override void OnFrame()
    {
        base.OnFrame();
        var hasNext = NextStep.ForIdle is not null;
        next?.SetActive(hasNext);
        if (followed is not null)
            openQuestButton?.GameObject.SetActive(hasNext || followed.CacheSelectionManager.Count > 0);
    }
}
