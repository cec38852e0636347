using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A way back to life, wherever a document places it.</summary>
public partial class SystemDialogPopup : BaseDialog
{
    public Button? respawnButton;

    public void OnClickRespawn() => GameInstance.ClientCharacterHandlers?.RequestRespawn(new(), ClientCharacterActions.ResponseRespawn);

    protected override void OnStarted() => respawnButton?.onClick.Add(OnClickRespawn);
}
