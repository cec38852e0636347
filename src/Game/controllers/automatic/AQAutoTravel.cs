using Torvane;

namespace Brevant;

/// <summary>Beside a quest, for a way there that the character would find by itself. It knows none yet.</summary>
public partial class AQAutoTravel : Component
{
    public UICharacterQuest? uiCharQuest;
    public VYDCharacterController? controller;

    public void OnQuestChanged() { }

    /// <summary>For a button.</summary>
    public void OnClick() { }

    protected override void OnCreated()
    {
        uiCharQuest ??= Get<UICharacterQuest>();
        controller ??= BasePlayerCharacterController.Singleton as VYDCharacterController;
    }
}
