using Engine.Widgets;

namespace Brevant;

/// <summary>Asks before much is fetched. There is no game without it, so "no" ends the program.</summary>
public partial class DownloadPathPopup : BaseDialog
{
    public Label pathNote = null!;
    public Label sizeText = null!;
    public Button confirmButton = null!;
    public Button cancelButton = null!;
    [RunTime] public Action? callbackOnClick;

    public void Initialized()
    {
        confirmButton.onClick.Set(() => callbackOnClick?.Invoke());
        cancelButton.onClick.Set(MainLoop.Quit);
    }

    public void SetSizeText(string size) => sizeText.Text = size;

    public void SetPathNote(string note) => pathNote.Text = note;

    public void SetCallbackOnClickConfirm(Action? callback) => callbackOnClick = callback;
}
