using Torvane;

namespace Brevant;

/// <summary>The window of a trade. It closes with what it shows.</summary>
public partial class TradePopup : BaseDialog
{
    public UIDealing uiDealing = null!;

    public static TradePopup? Instance { get => field.Exists() ? field : null; private set; }

    public UIDealing UiDealing => uiDealing;

    public void SetData(BasePlayerCharacterEntity playerCharacter)
    {
        uiDealing.ShowData(playerCharacter);
        uiDealing.ForceUpdate();
    }

    protected override void OnCreated() => Instance = this;
}
