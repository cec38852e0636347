using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the player is about to do, and the way to all of it.</summary>
public partial class QuestListPanel : BaseDialog
{
    public Button? openQuestButton;

    public async Task OpenQuestPopup()
    {
        if (UIManager.Instance is { } ui)
            await ui.CreateDialog<QuestDialogPopup>();
    }

    protected override void OnStarted() => openQuestButton?.onClick.Add(() => OpenQuestPopup().Forget());
}
