using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A click on a quest beside the world tells it in full.</summary>
public sealed class QuestLink : Component
{
    protected override void OnCreated() => Get<Button>()?.onClick.Add(() => Open().Forget());

    private async Task Open()
    {
        if (Get<UICharacterQuest>()?.Data is not { } quest || UIManager.Instance is not { } ui)
            return;
        if (await ui.CreateDialog<QuestDialogPopup>() is { } popup)
            popup.ShowQuest(quest.dataId);
    }
}
